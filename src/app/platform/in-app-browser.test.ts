/*
 * Checks, against a faked phone, when a page is kept from opening: after an abort during
 * preparation, and for addresses that aren't web pages.
 */
import { TestBed } from '@angular/core/testing';
import { usePhone } from '../../testing/phone';
import { InAppBrowser } from './in-app-browser';

const phone = usePhone();

it('opens no page over whatever follows when its escort leaves before', async () => {
  const escort = new AbortController();
  // Clearing the cache comes after the listeners are added and before the page opens, so the abort
  // falls exactly between.
  phone().answers['InAppBrowser.clearCache'] = () => escort.abort();
  const visit = TestBed.inject(InAppBrowser).open('https://bank.test', { signal: escort.signal });
  expect(await visit).toBe(false);
  expect(phone().callsOf('InAppBrowser.openWebView')).toEqual([]);
});

it.each(['javascript:alert(1)', ' JavaScript:alert(1)', 'file:///data/notes', 'intent://pay#Intent;end'])(
  'refuses %s, which is no web page',
  async (address) => {
    await expect(TestBed.inject(InAppBrowser).open(address)).rejects.toThrow('No web page');
    // The address is checked before the plugin is used at all.
    expect(phone().calls).toEqual([]);
  },
);
