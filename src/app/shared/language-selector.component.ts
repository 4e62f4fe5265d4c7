import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import globeOutline from 'ionicons/svg/globe-outline.svg' with { loader: 'text' };
import { I18nService } from '../core/texts/i18n.service';
import { ChoiceService } from './choice.service';
import { addIcons, IconComponent } from './icon/icon.component';

/** Chooses the app's language, in the form that suits the place: a globe, a field, or a line of a menu. */
@Component({
  selector: 'app-language-selector',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './language-selector.component.html',
  styleUrl: './language-selector.component.css',
})
export class LanguageSelectorComponent {
  readonly #choices = inject(ChoiceService);
  protected readonly i18n = inject(I18nService);

  readonly type = input<'icon' | 'select' | 'item' | 'row'>('icon');
  /** Classes for the line of a menu. */
  readonly itemClass = input('');

  constructor() {
    addIcons({ chevronForwardOutline, globeOutline });
  }

  protected choose(): void {
    void this.#choices.offer({
      title: 'Change language',
      values: this.i18n.supportedLanguages,
      current: this.i18n.language,
      nameOf: (code) => code,
      use: (code) => this.use(code),
    });
  }

  protected use(code: string): void {
    this.i18n.language = code;
  }
}
