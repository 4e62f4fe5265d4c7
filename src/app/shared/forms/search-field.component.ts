import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import searchOutline from 'ionicons/svg/search-outline.svg' with { loader: 'text' };
import { meant } from '../../core/meant';
import { addIcons, IconComponent } from '../icon/icon.component';

/** The field that filters a list. */
@Component({
  selector: 'app-search-field',
  imports: [IconComponent, TranslatePipe],
  template: `
    <label>
      <app-icon name="search-outline" />
      <input
        #box
        type="search"
        autocomplete="off"
        autocapitalize="off"
        spellcheck="false"
        enterkeyhint="search"
        [placeholder]="hint() | translate"
        [attr.aria-label]="hint() | translate"
        (input)="typed.emit(meant.text(box.value))"
        (keydown.escape)="clear(box, $event)"
      />
    </label>
  `,
  styleUrl: './search-field.component.css',
  host: { role: 'search' },
})
export class SearchFieldComponent {
  /** A text or its key. */
  readonly hint = input('page.book.label.search_station');
  readonly typed = output<string>();

  protected readonly meant = meant;

  constructor() {
    addIcons({ searchOutline });
  }

  /** Clears the field on Escape, as not all browsers do. Only a second press closes the sheet around it. */
  protected clear(box: HTMLInputElement, press: Event): void {
    if (!box.value) return;
    press.preventDefault();
    box.value = '';
    this.typed.emit('');
  }
}
