import type { BrowserContext, Page } from '@playwright/test';

/** What the app has stored in a browser: who uses it, and how. */
export interface StoredSession {
  local: Record<string, string>;
  session: Record<string, string>;
}

const marker = 'stored-before-start';

/** Puts a stored session into a new browser before the app starts there for the first time. */
export function store(context: BrowserContext, stored: StoredSession): Promise<unknown> {
  return context.addInitScript(
    ([{ local, session }, marker]) => {
      // Runs before every page, but mustn't replace what the app has stored since the first.
      if (sessionStorage.getItem(marker)) return;
      for (const [key, value] of Object.entries(local)) localStorage.setItem(key, value);
      for (const [key, value] of Object.entries({ ...session, [marker]: 'yes' }))
        sessionStorage.setItem(key, value);
    },
    [stored, marker] as const,
  );
}

export function readStored(page: Page): Promise<StoredSession> {
  return page.evaluate(() => ({
    local: Object.fromEntries(Object.entries(localStorage)),
    session: Object.fromEntries(Object.entries(sessionStorage)),
  }));
}

/** Signs in through the login page, so that the session is just what the app makes of it. */
export async function signIn(page: Page, address: string, email: string, password: string): Promise<void> {
  await page.goto(new URL('/public/login', address).href);
  await submitSignIn(page, email, password);
}

/** Submits the login page that is open. */
export async function submitSignIn(page: Page, email: string, password: string): Promise<void> {
  const form = page.locator('app-login form');
  await form.locator('input[autocomplete=username]').fill(email);
  await form.locator('input[type=password]').fill(password);
  await form.locator('ion-button[type=submit]').click();
  await page.waitForURL((url) => !url.pathname.endsWith('/login'));
}
