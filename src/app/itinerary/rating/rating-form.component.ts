/*
 * Collects a verdict on one flight and sends it to the airline. The signal `#verdict` is the
 * form's model: fields and reason buttons write to it through `rating`, whose rules decide whether
 * it may be submitted. A valid submission runs `#sendRatingData`, which ends in either `sent` or a
 * failure report. The host decides what happens after `sent`.
 */
import { booleanAttribute, Component, DestroyRef, inject, input, output, signal } from '@angular/core';
import { form, FormField, min, minLength, required } from '@angular/forms/signals';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { firstValueFrom } from 'rxjs';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { injectFailureReport } from '../../core/http/failure-report';
import { FormDirective } from '../../shared/forms/form.directive';
import { StarsFieldComponent } from '../../shared/forms/stars-field.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { badRatingResponse, type RatedSegment, ratingRequest, type Score, type Verdict } from './trip-rating';

/** Stars, what went wrong and a remark for one flight, in a sheet or on a page. Always in English. */
@Component({
  selector: 'app-rating-form',
  imports: [FormDirective, FormField, IonTextarea, StarsFieldComponent, SubmitButtonComponent],
  templateUrl: './rating-form.component.html',
  styleUrl: './rating-form.component.css',
  host: { lang: 'en' },
})
export class RatingFormComponent {
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #life = inject(DestroyRef);
  readonly #report = injectFailureReport();

  readonly flight = input.required<RatedSegment>();
  /**
   * The transform lets the bare attribute `requireRemark` count as true, as the rating page uses
   * it.
   */
  readonly requireRemark = input(false, { transform: booleanAttribute });
  /** Emitted when the airline has the rating. */
  readonly sent = output();

  /**
   * The starting values break the first two rules, so an untouched form isn't valid: 0 stars is
   * below 1, and there is no reason yet.
   */
  readonly #verdict = signal<Verdict>({ stars: 0, reasons: [], remark: '' });
  protected readonly reasons = badRatingResponse;
  protected readonly rating = form(
    this.#verdict,
    ({ stars, reasons, remark }) => {
      min(stars, 1);
      minLength(reasons, 1);
      // The condition is a function that reads the input, so the rule follows the host's setting.
      // Without it, an empty remark is accepted.
      required(remark, { when: () => this.requireRemark() });
    },
    { submission: { action: () => this.#sendRatingData() } },
  );

  /**
   * Works as a switch: with A and B marked, a tap on A leaves B, and another tap gives B, A. Each
   * time a new array is set, as a signal wouldn't notice a change within the old one.
   */
  protected onBadRatingResponse(reason: Score): void {
    this.rating
      .reasons()
      .value.update((marked) =>
        marked.includes(reason) ? marked.filter((other) => other !== reason) : [...marked, reason],
      );
  }

  /** After a failure, the form keeps its values, and can be sent again. */
  async #sendRatingData(): Promise<undefined> {
    // Errors are caught here and not passed on, so the submission itself ends normally, without
    // errors for the form's fields.
    try {
      await firstValueFrom(this.#bookings.sendRatingRequest(ratingRequest(this.flight(), this.#verdict())));
      // The sheet or page may be gone when the answer arrives, and an output throws when it emits
      // after its component was destroyed.
      if (!this.#life.destroyed) this.sent.emit();
    } catch (error) {
      if (!this.#life.destroyed) this.#report(error);
    }
  }
}
