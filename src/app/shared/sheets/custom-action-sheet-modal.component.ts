import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import cameraOutline from 'ionicons/svg/camera-outline.svg' with { loader: 'text' };
import copyOutline from 'ionicons/svg/copy-outline.svg' with { loader: 'text' };
import imagesOutline from 'ionicons/svg/images-outline.svg' with { loader: 'text' };
import { OpenSheet } from '../../core/overlays/open-sheet';
import { FieldDirective } from '../forms/field.directive';
import { focusFirst } from '../forms/focus-first';
import { FormDirective } from '../forms/form.directive';
import { SubmitButtonComponent } from '../forms/submit-button.component';
import { addIcons, IconComponent } from '../icon/icon.component';
import { PictureComponent } from '../picture.component';
import { SheetHandleComponent } from './sheet-handle.component';

// Each text of these tables may be a key.
const titles = {
  PHOTO_SOURCE: 'Select Image',
  REFERAL_INFO: 'referral.dialog_title_info',
  REFERAL_INPUT: 'referral.referral_code',
  SHARE: 'Share with',
  PROMO_INPUT: 'Promo code',
};
type Content = keyof typeof titles;

const fields: Partial<Record<Content, { caption: string; button: string; capitals: string }>> = {
  // A member's referral code is an e-mail address.
  REFERAL_INPUT: { caption: 'referral.referral_input_title', button: 'Apply', capitals: 'off' },
  PROMO_INPUT: {
    caption: 'Promo code',
    button: 'page.book.label.flight_search_start',
    capitals: 'characters',
  },
};

const photoSources = [
  { answer: 'camera', icon: 'camera-outline', text: 'Use Camera' },
  { answer: 'gallery', icon: 'images-outline', text: 'Load from Gallery' },
];

const benefits = [
  { icon: '/pictures/discount.svg', title: 'referral.extra_disc', line: 'referral.extra_disc_desc' },
  { icon: '/pictures/voucher.svg', title: 'referral.extra_voucher', line: 'referral.extra_voucher_desc' },
  { icon: '/pictures/growth.svg', title: 'referral.extra_miles', line: 'referral.extra_miles_desc' },
];

/**
 * A small sheet that asks for one thing, which `mode` selects. Open it with the class "fitted". It closes
 * with the role "confirm" and the choice or the typed text, or with "cancel" if it is swiped away.
 */
@Component({
  selector: 'app-custom-action-sheet-modal',
  imports: [
    FieldDirective,
    FormDirective,
    FormField,
    IconComponent,
    IonButton,
    IonInput,
    PictureComponent,
    SheetHandleComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './custom-action-sheet-modal.component.html',
  styleUrl: './custom-action-sheet-modal.component.css',
})
export class CustomActionSheetModalComponent {
  readonly #sheet = inject(OpenSheet);

  readonly mode = input<Exclude<Content, 'PHOTO_SOURCE'>>();
  /** With a name, the sheet asks where this member's picture comes from, whatever the mode. */
  readonly userName = input('');
  /** Passed with the name, but not shown: the picture is on the sheet below. */
  readonly imgProfilePict = input('');
  /** The initial value of the field. */
  readonly promoCode = input('');
  readonly referralCode = input<string>();

  protected readonly titles = titles;
  protected readonly photoSources = photoSources;
  protected readonly benefits = benefits;
  protected readonly content = computed<Content | undefined>(() =>
    this.userName() ? 'PHOTO_SOURCE' : this.mode(),
  );
  protected readonly field = computed(() => {
    const content = this.content();
    return content && fields[content];
  });

  readonly #typed = linkedSignal(() => ({
    code: this.content() === 'PROMO_INPUT' ? this.promoCode() : (this.referralCode() ?? ''),
  }));
  protected readonly entry = form(this.#typed, {
    submission: { action: () => Promise.resolve(this.choose(this.#entered())) },
  });

  constructor() {
    addIcons({ cameraOutline, copyOutline, imagesOutline });
  }

  ionViewDidEnter(): void {
    if (this.field()) focusFirst([this.entry.code()]);
  }

  protected choose(answer: string | undefined): void {
    this.#sheet.close('confirm', answer);
  }

  protected cancel(): void {
    this.#sheet.close('cancel', this.content() === 'PROMO_INPUT' ? this.#typed().code : '');
  }

  /** Undefined for a referral code that was never entered, but empty for one that was deleted. */
  #entered(): string | undefined {
    const isUntouched = this.content() === 'REFERAL_INPUT' && !this.entry.code().dirty();
    return isUntouched ? this.referralCode() : this.#typed().code;
  }
}
