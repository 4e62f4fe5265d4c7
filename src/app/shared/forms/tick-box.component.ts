/*
 * Shows a checkbox whose state belongs to the host: `isTicked` comes in, a change goes out through
 * `ticked`, and the host has to pass the new state back. The error is derived from two inputs, so
 * there is nothing to reset here.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Shared by all instances, so that no two error texts on a page have the same id.
 */
let count = 0;

/** A checkbox that may be required: it shows an error if the traveller tries to go on without it. */
@Component({
  selector: 'app-tick-box',
  imports: [IonCheckbox, TranslatePipe],
  template: `
    <ion-checkbox
      labelPlacement="end"
      justify="start"
      [checked]="isTicked()"
      [disabled]="isLocked()"
      [attr.aria-describedby]="fault() && id"
      [attr.aria-invalid]="!!fault()"
      (ionChange)="ticked.emit($event.detail.checked)"
    >
      <ng-content />
    </ion-checkbox>
    <!-- Links at the end of the box's text, which don't tick it. -->
    <ng-content select="[slot=links]" />
    <!-- Not all screen readers notice the text of an alert that was empty. -->
    <span class="error" aria-live="assertive" [id]="id">{{ fault() && (fault() | translate) }}</span>
  `,
  styles: `
    :host {
      display: block;
    }
    /* Aligned with the text of the box. */
    .error {
      display: block;
      padding-inline-start: 34px;
    }
  `,
})
export class TickBoxComponent {
  readonly isTicked = input.required<boolean>();
  readonly isLocked = input(false);
  /** The traveller has tried to go on without it. */
  readonly isMissed = input(false);
  readonly ticked = output<boolean>();

  /**
   * Links the box to its error text, which screen readers then read as its description.
   */
  protected readonly id = `tick-box-fault-${++count}`;
  /**
   * Needs both a try and a missing tick, so it disappears as soon as the box is ticked, even if
   * `isMissed` is still true.
   */
  protected readonly fault = computed(() =>
    this.isMissed() && !this.isTicked() ? 'Please accept term and condition' : '',
  );
}
