import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '../core/overlays/overlays.service';

/** A choice between a few values, such as the app's languages. */
export interface Choice {
  /** The key of the alert's header. */
  title: string;
  values: readonly string[];
  current: string | undefined;
  /** The key of a value's name. */
  nameOf: (value: string) => string;
  use: (value: string) => void;
}

/** Lets the traveller make a choice in an alert. */
@Injectable({ providedIn: 'root' })
export class ChoiceService {
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);

  async offer({ title, values, current, nameOf, use }: Choice): Promise<void> {
    await this.#overlays.alert({
      header: title,
      backdropDismiss: true,
      inputs: values.map((value) => ({
        type: 'radio',
        value,
        label: this.#translate.instant(nameOf(value)) as string,
        checked: value === current,
      })),
      buttons: [
        { text: 'Cancel', role: 'cancel' },
        {
          text: 'Ok',
          handler: (value: string) => {
            use(value);
          },
        },
      ],
    });
  }
}
