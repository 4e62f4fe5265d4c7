import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { RegisterModalComponent } from './register-modal.component';

it('offers the registration page only when it is opened as a chooser', async () => {
  const close = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: OpenSheet, useValue: { close } }],
  });
  const sheet = TestBed.createComponent(RegisterModalComponent);
  // Setting an input doesn't redraw at once, so the button is looked up only after the sheet has
  // settled.
  const button = async (TypeModal: string) => {
    sheet.componentRef.setInput('TypeModal', TypeModal);
    await sheet.whenStable();
    return (sheet.nativeElement as HTMLElement).querySelector('ion-button');
  };
  // The other type comes first, while no button has been drawn yet.
  expect(await button('OTHER')).toBeNull();
  (await button('REG_CHOOSE'))!.click();
  expect(close).toHaveBeenCalledExactlyOnceWith('confirm', { RegisterPage: '/public/register' });
});
