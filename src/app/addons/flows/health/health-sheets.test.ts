/*
 * Renders the health sheets one at a time with real texts, taps their controls by the words on
 * them, and checks what reaches the sheet's close or the in-app browser. Both of these are
 * replaced by mocks, so no overlay or browser has to open.
 */
import { inputBinding, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { provideCore } from '../../../core/provide-core';
import { I18nService } from '../../../core/texts/i18n.service';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { CovidInfoModalComponent } from './covid-info-modal.component';
import { ShowInfoModalComponent } from './health-terms';
import { RapidTestModalComponent } from './rapid-test-modal.component';

async function show(sheet: Type<unknown>, TypeModal?: string) {
  const close = vi.fn();
  TestBed.configureTestingModule({ providers: [provideCore(), { provide: OpenSheet, useValue: { close } }] });
  const texts = TestBed.inject(I18nService);
  // The tests find controls by their English words, so the texts have to be loaded before the
  // component is created.
  texts.init('en-US', ['en-US']);
  await texts.complete();
  const opened = vi.spyOn(TestBed.inject(InAppBrowser), 'open').mockResolvedValue(false);
  // Bound only when a kind is given: the question sheet requires this input, while the other
  // sheets have none of that name.
  const bindings = TypeModal ? [inputBinding('TypeModal', () => TypeModal)] : [];
  const fixture = TestBed.createComponent(sheet, { bindings });
  await fixture.whenStable();
  const all = (selector: string) => [
    ...(fixture.nativeElement as Element).querySelectorAll<HTMLElement>(selector),
  ];
  // Ionic renders its buttons a moment later. Only then can they submit a form.
  await vi.waitUntil(() =>
    all('ion-button').every(({ shadowRoot }) => shadowRoot?.querySelector('.button-native')),
  );
  // An aria-label takes precedence over the text, which lets an icon button be found. The first
  // match is clicked, and a missing control makes the test throw.
  const tap = (words: string) =>
    all('a, button, ion-button')
      .find((one) => (one.getAttribute('aria-label') ?? one.textContent).includes(words))!
      .click();
  return { close, opened, all, tap };
}

describe('The sheets of the health services', () => {
  it.each([
    ['RAPID_EMAIL', 'Submit', ['confirm', { emailRapid: '' }]],
    ['RAPID_BOOKING', 'Yes, I agree', ['confirm', { isRapidAgree: true }]],
    ['RAPID_BOOKING', 'No, thanks', ['confirm', { isRapidAgree: false }]],
    ['RAPID_BOOKING', 'Learn More', ['learn', {}]],
    ['PCRSWAB', 'ZUDADADUVI', ['learn', {}]],
    ['PCRSWAB', 'Close', []],
  ])('%s answers "%s"', async (kind, control, answer) => {
    const { tap, close } = await show(RapidTestModalComponent, kind);
    tap(control);
    // Comparing all calls also proves that the sheet closed exactly once. An empty answer means
    // that close got no arguments, hence no role.
    expect(close.mock.calls).toEqual([answer]);
  });

  it('words all sixteen terms of the rapid test, and opens the clinic over the app', async () => {
    const { all, tap, opened } = await show(ShowInfoModalComponent);
    const points = all('li').map(({ textContent }) => textContent);
    expect(points).toHaveLength(16);
    // A leftover key would mean a missing translation, and a literal tag would mean that a rich
    // text was shown as plain text.
    expect(points.join()).not.toMatch(/covid19\.|<b>/);
    tap('clinic.partner.test');
    expect(opened).toHaveBeenCalledWith('https://clinic.partner.test/skyvale');
  });

  it('names the campaign in the address of the travel requirements', async () => {
    const { tap, opened, close } = await show(CovidInfoModalComponent);
    tap('klik di sini.');
    expect(new URL(opened.mock.calls[0]![0]).searchParams.get('utm_campaign')).toBe('informasi_update_covid');
    // Following the link must leave the sheet open.
    expect(close).not.toHaveBeenCalled();
  });
});
