/*
 * Shows one seat with its price and settles whether the traveller takes it. The price, the
 * discount and the exit row check are derived from the inputs, so they follow a change of seat.
 * Both ways out close the sheet with a role and an object, which is how the answer reaches the
 * opener.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import { isExceptionalSeat } from '../../core/dates/travel-rules';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { ownOrganisation } from '../../core/session/auth-credentials';
import { CredentialsService } from '../../core/session/credentials.service';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { PriceComponent } from '../../shared/price.component';
import { SheetHandleComponent } from '../../shared/sheets/sheet-handle.component';
import { SwipeDownDirective } from '../../shared/sheets/swipe-down.directive';
import type { SeatMapSeat } from '../map/seat-rows';
import { seatOutline } from '../seat-icon';
import { ExitRowRuleComponent } from '../map/exit-row-rule.component';
import { rowOf, seatOffer } from './seat-offer';

/** Asks to confirm one seat. Open it with the class "fitted". Closes with "confirm" and the seat. */
@Component({
  selector: 'app-select-seat',
  imports: [
    ExitRowRuleComponent,
    IconComponent,
    IonButton,
    PictureComponent,
    PriceComponent,
    SheetHandleComponent,
    SwipeDownDirective,
    TranslatePipe,
  ],
  templateUrl: './select-seat.component.html',
  styleUrl: './select-seat.component.css',
})
export class SelectSeatComponent {
  readonly #sheet = inject(OpenSheet);
  /**
   * Read once when the sheet is created, and not a signal: the offer doesn't react if the member
   * changes while the sheet is open.
   */
  readonly #member = inject(CredentialsService).credentials;

  readonly seat = input.required<SeatMapSeat>();
  readonly planeType = input<string>();
  /** Whether to show the plain fee, and an icon to close the sheet. */
  readonly isPlain = input(false);

  /**
   * Guests and members of our own organisation see the reference price, members of another one the
   * plain fee. For a Jade Seat 3A with a fee of 149,000, that is 249,000 with a discount of
   * 100,000, or else 149,000 with a discount of 0.
   */
  protected readonly offer = computed(() =>
    seatOffer(this.seat(), this.isPlain() || (!!this.#member && this.#member.org_code !== ownOrganisation)),
  );
  /**
   * The rule is checked for plane type "320" alone. It gets the row as text, so 12A is passed on
   * as "12".
   */
  protected readonly isBesideExit = computed(
    () => this.planeType() === '320' && isExceptionalSeat(rowOf(this.seat())),
  );

  constructor() {
    addIcons({ closeOutline, seatOutline });
  }

  protected confirm(): void {
    // Hands over a shallow copy, so the opener can set fields without touching the input; nested
    // objects such as the service charge remain shared.
    this.#sheet.close('confirm', { ...this.seat() });
  }

  protected close(): void {
    // The data is an empty object, not undefined, so the opener has to tell a refusal by the role.
    this.#sheet.close('close', {});
  }
}
