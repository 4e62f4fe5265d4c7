import { inject, Pipe, type PipeTransform } from '@angular/core';
import { I18nService } from '../texts/i18n.service';
import { showFigure } from './figure.pipe';

/**
 * Shows the miles of a member as the traveller's language writes them: "24,650", or "24.650" in Indonesian.
 * Fares in miles are written like all prices instead. Not pure, since the language can change under it.
 */
@Pipe({ name: 'miles', pure: false })
export class MilesPipe implements PipeTransform {
  readonly #i18n = inject(I18nService);

  transform(miles: number | null | undefined): string {
    return showFigure(miles, this.#i18n.language);
  }
}
