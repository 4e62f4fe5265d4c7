import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { TranslatePipe } from '@ngx-translate/core';
import { dateAdd, dateTostring, getNowDate } from '../../core/dates/calendar';
import { PageHeaderComponent } from '../header/page-header.component';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { I18nService } from '../../core/texts/i18n.service';

/** The age, in years, with which the wheels start if no day is chosen yet. */
const likelyAge = 30;

/** A sheet to choose a day, up to today by default. Closes with "confirm" and the day as "YYYY-MM-DD". */
@Component({
  selector: 'app-date-sheet',
  imports: [IonButton, IonDatetime, PageHeaderComponent, TranslatePipe],
  template: `
    <app-page-header leave="close" [pageTitle]="name()" (back)="sheet.close()" />
    <div class="page">
      <ion-datetime
        presentation="date"
        preferWheel
        size="cover"
        [locale]="locale()"
        min="1900-01-01"
        [max]="max()"
        [value]="chosen()"
        (ionChange)="choose($event.detail.value)"
      />
      <ion-button expand="block" (click)="confirm()">
        {{ 'button.ok' | translate }}
      </ion-button>
    </div>
  `,
  styles: `
    .page {
      width: 100%;
    }
    ion-datetime {
      border-radius: var(--r-card);
    }
    /* Ionic's size, or less where the three wheels wouldn't fit, as at 150 % zoom. */
    ion-datetime::part(wheel-item) {
      font-size: min(22px, 7vw);
    }
    ion-datetime::part(active) {
      outline: var(--forced-edge, 0) solid;
    }
  `,
})
export class DateSheetComponent {
  readonly #i18n = inject(I18nService);

  /** The key of the field's name. */
  readonly name = input.required<string>();
  readonly day = input('');
  /** The last day that can be chosen. */
  readonly max = input(dateTostring(getNowDate()));

  protected readonly sheet = inject(OpenSheet);
  /** The day stands first in both languages, as everywhere in the app: in "en-US" the month would. */
  protected readonly locale = computed(() => (this.#i18n.language === 'id-ID' ? 'id-ID' : 'en-GB'));
  protected readonly chosen = linkedSignal(
    () => this.day() || dateTostring(dateAdd(getNowDate(), -likelyAge, 'year')),
  );

  /** Ionic appends a time. */
  protected choose(day: string | string[] | null | undefined): void {
    this.chosen.set(String(day).slice(0, 10));
  }

  /**
   * Ionic takes the day from a turning wheel when something else is pressed. It misses the enter key, and on a
   * slow device also a press before the wheel's next frame. So this repeats the press, two frames later.
   */
  protected confirm(): void {
    requestAnimationFrame(() =>
      requestAnimationFrame(() => {
        document.body.dispatchEvent(new PointerEvent('pointerdown'));
        this.sheet.close('confirm', this.chosen());
      }),
    );
  }
}
