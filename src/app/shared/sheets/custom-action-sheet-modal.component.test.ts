/*
 * Checks what the action sheet hands to `OpenSheet.close`. `open` puts a spy in the place of that
 * handle and renders the sheet with a row's inputs. The first table taps buttons, the second fills
 * in the field and submits the form. The whole list of calls is compared, so closing twice would
 * fail as well.
 */
import { TestBed } from '@angular/core/testing';
import { show } from '../../../testing/show';
import { provideAnyPage } from '../../../testing/visitor';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { provideCore } from '../../core/provide-core';
import { CustomActionSheetModalComponent } from './custom-action-sheet-modal.component';

describe('the action sheet', () => {
  async function open(inputs: object) {
    const close = vi.fn();
    TestBed.configureTestingModule({
      providers: [provideCore(), provideAnyPage(), { provide: OpenSheet, useValue: { close } }],
    });
    return { close, ...(await show(CustomActionSheetModalComponent, inputs)) };
  }

  // With a `userName` the sheet offers camera and gallery, even in mode "SHARE". Closing the promo
  // entry gives its code back, while closing the referral entry gives an empty text.
  it.each([
    [{ userName: 'sari' }, 'Use Camera', ['confirm', 'camera']],
    [{ userName: 'sari', mode: 'SHARE' }, 'Load from Gallery', ['confirm', 'gallery']],
    [{ mode: 'REFERAL_INFO' }, 'Book now', ['confirm', 'book']],
    [{ mode: 'SHARE' }, 'Save', ['confirm', 'save']],
    [{ mode: 'SHARE' }, 'Cancel', ['cancel', '']],
    [{ mode: 'REFERAL_INPUT', referralCode: 'budi' }, 'button.close', ['cancel', '']],
    [{ mode: 'PROMO_INPUT', promoCode: 'hemat' }, 'button.close', ['cancel', 'hemat']],
  ])('with %j answers a tap on "%s"', async (inputs, text, answer) => {
    const sheet = await open(inputs);
    // Both calls need the same selector, since the position among the texts picks the element to
    // tap.
    await sheet.tap('button, ion-button', sheet.read('button, ion-button').indexOf(text));
    expect(sheet.close.mock.calls).toEqual([answer]);
  });

  // An undefined `typed` leaves the field untouched, while an empty one clears it: "budi" is
  // confirmed in the first case, an empty text in the second.
  it.each([
    [{ mode: 'REFERAL_INPUT' }, undefined, undefined],
    [{ mode: 'REFERAL_INPUT' }, ' Budi ', 'Budi'],
    [{ mode: 'REFERAL_INPUT', referralCode: 'budi' }, undefined, 'budi'],
    [{ mode: 'REFERAL_INPUT', referralCode: 'budi' }, '', ''],
    [{ mode: 'PROMO_INPUT' }, undefined, ''],
    [{ mode: 'PROMO_INPUT', promoCode: 'OLD' }, ' hemat', 'hemat'],
  ])('with %j and %j typed confirms %j', async (inputs, typed, answer) => {
    const sheet = await open(inputs);
    if (typed !== undefined) {
      const field = sheet.all<HTMLIonInputElement>('ion-input')[0]!;
      field.value = typed;
      // Setting `value` from code sends no `ionInput`, so the event is sent by hand.
      field.dispatchEvent(new CustomEvent('ionInput', { bubbles: true, detail: { value: typed } }));
      await sheet.settle();
    }
    // `cancelable` allows a handler to prevent the browser's own submission.
    sheet.all('form')[0]!.dispatchEvent(new Event('submit', { cancelable: true }));
    await vi.waitFor(() => expect(sheet.close.mock.calls).toEqual([['confirm', answer]]));
  });
});
