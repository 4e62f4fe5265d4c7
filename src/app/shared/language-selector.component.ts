import { Component, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import globeOutline from 'ionicons/svg/globe-outline.svg' with { loader: 'text' };
import { Overlays } from '../core/overlays/overlays.service';
import { I18nService } from '../core/texts/i18n.service';
import { addIcons, IconComponent } from './icon/icon.component';

/** Chooses the app's language, in the form that suits the place: a globe, a field, or a line of a menu. */
@Component({
  selector: 'app-language-selector',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './language-selector.component.html',
  styleUrl: './language-selector.component.css',
})
export class LanguageSelectorComponent {
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);
  protected readonly i18n = inject(I18nService);

  readonly type = input<'icon' | 'select' | 'item' | 'row'>('icon');
  /** Classes for the line of a menu. */
  readonly itemClass = input('');

  constructor() {
    addIcons({ chevronForwardOutline, globeOutline });
  }

  protected async choose(): Promise<void> {
    await this.#overlays.alert({
      header: this.#text('Change language'),
      backdropDismiss: true,
      inputs: this.i18n.supportedLanguages.map((code) => ({
        type: 'radio',
        name: code,
        value: code,
        label: this.#text(code),
        checked: code === this.i18n.language,
      })),
      buttons: [
        { text: this.#text('Cancel'), role: 'cancel' },
        { text: this.#text('Ok'), handler: (code: string) => this.use(code) },
      ],
    });
  }

  protected use(code: string): void {
    this.i18n.language = code;
  }

  #text(key: string): string {
    return this.#translate.instant(key) as string;
  }
}
