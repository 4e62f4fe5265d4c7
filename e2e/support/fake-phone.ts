import type { BrowserContext, Page } from '@playwright/test';

interface FakePhone {
  calls: [call: string, options: unknown][];
  answers: Record<string, unknown>;
  /** Returns whether the app listens to the event. */
  tell: (event: string, detail?: unknown) => boolean;
}

/**
 * Simulates the native container. All plugins return an answer, record their calls, and can send events. No
 * window can be opened, as on an iPhone without a tap before.
 */
export async function fakePhone(
  context: BrowserContext,
  system: 'android' | 'ios' = 'android',
): Promise<void> {
  await context.addInitScript((system) => {
    if (window !== window.top || location.protocol !== 'http:') return;
    const handlers = new Map<string, Set<(detail: unknown) => void>>();
    const phone: FakePhone = {
      calls: [],
      answers: {
        'AppLauncher.openUrl': { completed: true },
        'CapacitorHttp.get': { data: { version: '0.0.1' } },
        'Device.getInfo': { osVersion: '14' },
      },
      tell: (event, detail) => {
        handlers.get(event)?.forEach((handle) => handle(detail));
        return !!handlers.get(event)?.size;
      },
    };
    const pluginNamed = (name: string) =>
      new Proxy({} as Record<string, unknown>, {
        get: (_, method) => {
          // Without `then`, a plugin isn't taken for a promise.
          if (typeof method === 'symbol' || method === 'then') return undefined;
          return (options: string, handle: (detail: unknown) => void) => {
            if (method === 'addListener') {
              const event = `${name}.${options}`;
              handlers.set(event, (handlers.get(event) ?? new Set()).add(handle));
              return Promise.resolve({ remove: () => Promise.resolve(handlers.get(event)?.delete(handle)) });
            }
            phone.calls.push([`${name}.${method}`, options]);
            return Promise.resolve(phone.answers[`${name}.${method}`]);
          };
        },
      });
    const plugins = new Map<string, unknown>();
    const Plugins = new Proxy({} as Record<string, unknown>, {
      get: (_, name) => {
        if (name === 'AppTrackingTransparency' && system === 'android') return undefined;
        if (!plugins.has(String(name))) plugins.set(String(name), pluginNamed(String(name)));
        return plugins.get(String(name));
      },
    });
    const Capacitor = {
      isNativePlatform: () => true,
      isPluginAvailable: () => false,
      getPlatform: () => system,
      Plugins,
    };
    const open = (...options: unknown[]) => {
      phone.calls.push(['window.open', options]);
      return null;
    };
    Object.assign(window, { Capacitor, open, phone });
  }, system);
}

/** Sends an event such as 'App.backButton', or 'App.appUrlOpen' with a `url`, as soon as the app listens. */
export async function tell(page: Page, event: string, detail?: unknown): Promise<void> {
  await page.waitForFunction(
    ([event, detail]) => (window as unknown as { phone: FakePhone }).phone.tell(event, detail),
    [event, detail] as const,
  );
}

/** The options of the calls to one method of a plugin. */
export const callsOf = (page: Page, method: string): Promise<unknown[]> =>
  page.evaluate(
    (method) =>
      (window as unknown as { phone: FakePhone }).phone.calls
        .filter(([call]) => call === method)
        .map(([, options]) => options),
    method,
  );
