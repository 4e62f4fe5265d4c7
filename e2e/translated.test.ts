/*
 * Checks that the app can still update its texts after a browser's translator has replaced the
 * nodes that it made. `translate` runs inside the page every 50 ms and swaps text for its upper
 * case, so upper case in an expectation proves that the swap took place. The steps then change the
 * party and the dates, and stale or doubled words would break the patterns.
 */
import { button, press } from './support/controls.ts';
import { expect, test } from './support/test.ts';

/** Treats a page as the translators of browsers do. The other language is upper case. */
function translate(browser: 'Chrome' | 'Safari'): void {
  // Gathers the nodes before one is replaced, since the walker would lose its place if its current
  // node left the document.
  const nodesOf = <T extends Node>(root: Node, type: number) => {
    const walker = document.createTreeWalker(root, type);
    const nodes: T[] = [];
    while (walker.nextNode()) nodes.push(walker.currentNode as T);
    return nodes;
  };
  setInterval(() => {
    for (const text of nodesOf<Text>(document, NodeFilter.SHOW_TEXT)) {
      // Upper case stays as it is, so a finished translation isn't replaced again at the next
      // turn.
      const words = text.data.toUpperCase();
      const parent = text.parentElement!;
      if (words === text.data || parent.closest('script, style, [translate=no]')) continue;
      const translation = browser === 'Chrome' ? document.createElement('font' as string) : new Text();
      translation.textContent = words;
      text.replaceWith(translation);
      if (browser === 'Safari')
        for (const comment of nodesOf<Comment>(parent.closest('button') ?? parent, NodeFilter.SHOW_COMMENT))
          comment.remove();
    }
  }, 50);
}

for (const browser of ['Chrome', 'Safari'] as const)
  test(`a page that ${browser} translates shows what was changed`, async ({ page }) => {
    // Playwright sends the function as source text, so `translate` can use only its argument and
    // what the browser offers.
    await page.addInitScript(translate, browser);
    await page.goto('/public/bookcustomer');
    const party = button(page, /^Passengers/i);
    await expect(party).toHaveText(/^PASSENGERS\s*1 ADULT\s*$/);
    for (const [type, change, shown] of [
      ['Infant', 'last', /^PASSENGERS\s*1 ADULT 1 INFANT\s*$/],
      ['Child', 'last', /^PASSENGERS\s*1 ADULT 1 CHILD 1 INFANT\s*$/],
      ['Infant', 'first', /^PASSENGERS\s*1 ADULT 1 CHILD\s*$/],
    ] as const) {
      await party.click();
      // The last button of a group adds a passenger and the first takes one away: the infant
      // comes, a child joins, and the infant goes.
      await page.getByRole('group', { name: type }).getByRole('button')[change]().click();
      await press(page, 'Save');
      await expect(party).toHaveText(shown);
    }
    await button(page, /^Departure/i).click();
    for (const day of ['2027-03-11', '2027-03-14']) await page.locator(`[data-day="${day}"]`).click();
    await press(page, 'Done');
    await expect(button(page, /^Departure/i)).toContainText('THU, 11 MAR 2027');
  });
