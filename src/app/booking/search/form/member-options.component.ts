import { Component, inject, input, output, signal } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { RegisterService } from '../../../auth/register.service';
import { ErrorCode } from '../../../core/constants/error-codes';
import { ValidationRegex } from '../../../core/constants/validation-regex';
import { Overlays } from '../../../core/overlays/overlays.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { CodeFieldComponent } from './code-field.component';

/** What a member can add to a search: paying with miles, and who recommended the airline. */
@Component({
  selector: 'app-member-options',
  imports: [CodeFieldComponent, IonToggle, TranslatePipe],
  template: `
    <ion-toggle
      justify="space-between"
      [checked]="requestBooking().UseTrailMiles ?? false"
      (ionChange)="changed.emit({ UseTrailMiles: $event.detail.checked })"
    >
      {{ 'page.book.label.usetrailmiles' | translate }}
    </ion-toggle>
    <app-code-field
      label="page.book.label.userefcode"
      [(code)]="refcode"
      [isBusy]="isReffLoading()"
      (apply)="applyReferral()"
    />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--s2);
    }
  `,
})
export class MemberOptionsComponent {
  readonly #accounts = inject(RegisterService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);

  readonly requestBooking = input.required<FlightSearchRequest>();
  readonly changed = output<Partial<FlightSearchRequest>>();

  protected readonly refcode = signal('');
  protected readonly isReffLoading = signal(false);

  protected applyReferral(): void {
    const code = this.refcode().trim();
    if (!code) return this.changed.emit({ ReferalCode: '' });
    if (ValidationRegex.NUMBER_REGEX.test(code)) {
      this.refcode.set('');
      return this.#say('Referral not valid');
    }
    if (code === this.#credentials.activeCredentials?.email)
      return this.#say('Sorry, you cannot use your own email');

    this.isReffLoading.set(true);
    this.#accounts
      .checkEmailAvailableV2(code)
      .pipe(finalize(() => this.isReffLoading.set(false)))
      .subscribe({
        next: ({ accountCode }) => {
          const isMember = !ErrorCode[70000].matches(accountCode);
          this.changed.emit({ ReferalCode: isMember ? code : '' });
          this.#say(isMember ? 'Referral applied' : 'Referral code not found');
        },
        error: () => this.#say('Referral code not found'),
      });
  }

  #say(message: string): void {
    void this.#overlays.toast(message, { duration: 5000 });
  }
}
