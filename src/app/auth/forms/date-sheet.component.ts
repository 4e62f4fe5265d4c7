import { Component, inject, input } from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { TranslatePipe } from '@ngx-translate/core';
import { dateAdd, dateTostring, getNowDate } from '../../core/dates/calendar';
import { Overlays } from '../../core/overlays/overlays.service';

/** Where the wheels stand for somebody who hasn't chosen yet. */
const likelyAge = 30;

/** A sheet with wheels for a day in the past. It closes with the role "confirm" and the day, "YYYY-MM-DD". */
@Component({
  selector: 'app-date-sheet',
  imports: [IonDatetime, TranslatePipe],
  template: `
    <ion-datetime
      presentation="date"
      preferWheel
      showDefaultButtons
      size="cover"
      locale="en-GB"
      min="1900-01-01"
      [max]="today"
      [value]="day() || start"
      [doneText]="'button.ok' | translate"
      [cancelText]="'button.cancel' | translate"
      (ionChange)="overlays.closeSheet('confirm', $any($event.detail.value).slice(0, 10))"
      (ionCancel)="overlays.closeSheet()"
    />
  `,
})
export class DateSheetComponent {
  readonly day = input('');

  protected readonly overlays = inject(Overlays);
  protected readonly today = dateTostring(getNowDate());
  protected readonly start = dateTostring(dateAdd(getNowDate(), -likelyAge, 'year'));
}
