import { button, press } from './support/controls.ts';
import { expect, test } from './support/test.ts';

/** Treats a page as Chrome's translator does, but leaves its words as they are. */
function translate(): void {
  const isDone = 'font, script, style, [translate=no]';
  setInterval(() => {
    const walker = document.createTreeWalker(document, NodeFilter.SHOW_TEXT);
    const texts: Text[] = [];
    while (walker.nextNode()) texts.push(walker.currentNode as Text);
    for (const text of texts) {
      if (!/\w/.test(text.data) || text.parentElement?.closest(isDone)) continue;
      const translation = document.createElement('font' as string);
      translation.textContent = text.data;
      text.replaceWith(translation);
    }
  }, 50);
}

test('a page that the browser translates shows what was changed', async ({ page }) => {
  await page.addInitScript(translate);
  await page.goto('/public/bookcustomer');
  const party = button(page, /^Passengers/);
  for (const [type, shown] of [
    ['Infant', '1 Adult 1 Infant'],
    ['Child', '1 Adult 1 Child 1 Infant'],
  ] as const) {
    await expect(party.locator('font')).not.toHaveCount(0);
    await party.click();
    await page.getByRole('group', { name: type }).getByRole('button').last().click();
    await press(page, 'Save');
    await expect(party).toContainText(shown);
  }
  await button(page, /^Departure/).click();
  for (const day of ['2027-03-11', '2027-03-14']) await page.locator(`[data-day="${day}"]`).click();
  await press(page, 'Done');
  await expect(button(page, /^Departure/)).toContainText('Thu, 11 Mar 2027');
});
