/*
 * Shows the contact and the passengers, checks them and closes with the result. The fields write
 * into signals that belong to the opener, and computed values read these again, so the rows and
 * the comparison with the contact follow each change. On opening, the sheet stays hidden until an
 * invitation is dealt with. Saving has a fixed order: document type, checks, completed contact,
 * closing. A failed check leaves the sheet open.
 */
import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  type OnInit,
  signal,
  type WritableSignal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BlackListPaxListService } from '../../../booking/passengers/black-list-pax-list.service';
import { formAlert } from '../../../booking/passengers/form-alert';
import { overgrownInfant } from '../../../booking/passengers/rules/passenger-checks';
import { paxTypeDesc } from '../../../booking/passengers/rules/passenger-entry';
import { doses } from '../../../booking/passengers/sheet/common-rows';
import { injectPandemicPage } from '../../../booking/passengers/sheet/pandemic-page';
import { injectTopSpenderInvitation } from '../../../booking/passengers/top-spender-invitation';
import { getNow } from '../../../core/dates/calendar';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { completedContact, type QuickbookContact, type QuickbookPaxEntry } from '../rules/party';
import type { CountryWanted, PartyConfirmed } from './answers';
import { partyFaults } from './party-faults';
import { contactRows, passengerRows } from './party-layout';
import { PersonRowsComponent } from './person-rows.component';

/** The contact and all passengers. Writes into the opener's records, so closing the sheet loses nothing. */
@Component({
  selector: 'app-quickbook-pax-modal',
  imports: [
    IonButton,
    IonCheckbox,
    IonContent,
    IonFooter,
    IonRadio,
    IonRadioGroup,
    PageHeaderComponent,
    PersonRowsComponent,
    TranslatePipe,
  ],
  templateUrl: './quickbook-pax-modal.component.html',
  host: { '[style.visibility]': "isHidePaxModal() ? 'hidden' : null" },
})
export class QuickbookPaxModalComponent implements OnInit {
  readonly #sheet = inject(OpenSheet);
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);
  readonly #blackList = inject(BlackListPaxListService);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #invite = injectTopSpenderInvitation();
  /**
   * Stays false unless the invitation is accepted. No view depends on it, so it needs no signal.
   */
  #isJoinTopSpender = false;

  readonly Datapax = input.required<readonly WritableSignal<QuickbookPaxEntry>[]>();
  readonly PaxContact = input.required<WritableSignal<QuickbookContact>>();
  readonly requestBooking = input.required<Pick<FlightSearchRequest, 'Date'>>();
  readonly IsInter = input(false);
  readonly isSpamPromo = input(false);
  readonly isShowVaccineStatus = input(false);
  /** The field at which the sheet was closed to choose a country. */
  readonly startsAt = input<CountryWanted>();

  /**
   * Reads both the list and each record in it, so it is computed again when a passenger is edited.
   */
  readonly #entries = computed(() => this.Datapax().map((entry) => entry()));
  /**
   * The adults are the choices for an infant's parent.
   */
  readonly #DataParent = computed(() => this.#entries().filter(({ PaxType }) => PaxType === 'ADT'));

  protected readonly contactRows = contactRows;
  /** Quick bookings don't ask for boosters. */
  protected readonly doses = doses.slice(0, 3);
  protected readonly goToLearnMore = injectPandemicPage();
  /**
   * Starts with the opener's value and can be changed by the traveller, which a plain input can't.
   * A new input value would replace the choice.
   */
  protected readonly wantsNews = linkedSignal(this.isSpamPromo);
  protected readonly isHidePaxModal = signal(false);

  /**
   * The rows are worked out from the current record, so choosing another document type changes the
   * fields at once.
   */
  protected readonly passengers = computed(() =>
    this.Datapax().map((record) => ({
      record,
      type: paxTypeDesc[record().PaxType],
      rows: passengerRows(record(), this.IsInter(), this.#DataParent()),
      asksVaccine: this.isShowVaccineStatus() && record().PaxType === 'ADT',
    })),
  );

  /**
   * The comparison is strict: a blank passenger's first name is null and a blank contact's is '',
   * so an untouched sheet for a guest doesn't count as the same.
   */
  protected readonly isSameAsContact = computed(() => {
    const [first, contact] = [this.#entries()[0], this.PaxContact()()];
    return (['FirstName', 'LastName', 'Title'] as const).every((field) => first?.[field] === contact[field]);
  });

  ngOnInit(): void {
    void this.#inviteTopSpender();
  }

  /**
   * Runs after the opening transition, when the fields are in place. Without `startsAt` the
   * selector asks for passenger "undefined", finds nothing, and the calls below are skipped.
   */
  ionViewDidEnter(): void {
    const { paxIndex, code } = this.startsAt() ?? {};
    const field = this.#element.querySelector<HTMLElement>(
      `[data-passenger="${paxIndex}"] [data-place="${code}"] button`,
    );
    // Focusing doesn't scroll, so that the next line alone decides the position and puts the field
    // in the middle.
    field?.focus({ preventScroll: true });
    field?.scrollIntoView({ block: 'center' });
  }

  /** The box shows whether the names are the same, so it stays ticked until one of them is changed. */
  protected copyContact(box: { checked: boolean }): void {
    const { FirstName, LastName, Title } = this.PaxContact()();
    this.Datapax()[0]?.update((entry) => ({ ...entry, FirstName, LastName, Title: Title.toUpperCase() }));
    // If the names matched already, isSameAsContact stays true and a binding to it would write
    // nothing new, so the traveller's untick has to be undone by hand.
    box.checked = true;
  }

  protected onVaccineStatusSelect(record: WritableSignal<QuickbookPaxEntry>, DocNumber: string): void {
    // Doctype and DocNumber describe the vaccination. The identity document is in DoctypeId and
    // DocNumberId and isn't touched.
    record.update((entry) => ({ ...entry, Doctype: 'COV', DocNumber }));
  }

  protected showCountry(paxIndex: number): void {
    const role = this.IsInter() ? 'showcountry' : 'showcountryTypeP';
    // The index counts from 0. When the opener passes the same value back as `startsAt`, the sheet
    // returns to this field.
    this.#sheet.close(role, { paxIndex, code: 'DocIssue' } satisfies CountryWanted);
  }

  protected cancel(): void {
    this.#sheet.close('cancel', this.#entries());
  }

  protected done(): void {
    // Has to come before the checks, which pick the minimum length of the number by DoctypeId. It
    // writes into the opener's records even if the checks then fail.
    if (this.IsInter())
      for (const record of this.Datapax())
        record.update((entry) => ({ ...entry, DoctypeId: 'P', DocIssuedDate: getNow() }));
    if (!this.#validate()) return;
    // Done after the checks, so the full name is put together from names that aren't empty, and
    // before closing, so the answer below includes it.
    this.PaxContact().update(completedContact);
    this.#sheet.close('confirm', {
      contact: this.PaxContact()(),
      pax: this.#entries(),
      isSpamPromo: this.wantsNews(),
      isJoinTopSpender: this.#isJoinTopSpender,
    } satisfies PartyConfirmed);
  }

  #validate(): boolean {
    const textOf = (key: string, parameters?: object) => this.#translate.instant(key, parameters) as string;
    // The infant's age comes first and alone: it is told in its own message, and the other faults
    // wait until the next attempt.
    const infant = overgrownInfant(this.#entries());
    if (infant) {
      const name = `${infant.FirstName ?? ''} ${infant.LastName ?? ''}`;
      void this.#overlays.failure(`${name} - ${textOf('passengers.check.infant_age')}`);
      return false;
    }
    const faults = partyFaults(
      { contact: this.PaxContact()(), entries: this.#entries() },
      {
        isAbroad: this.IsInter(),
        asksVaccine: this.isShowVaccineStatus(),
        isBlackListed: ({ FirstName, LastName }) => this.#blackList.isBlackListed(FirstName, LastName),
        textOf,
      },
    );
    // Nobody waits for the message to be dismissed; the result is returned at once and keeps the
    // sheet open.
    if (faults.length) void this.#overlays.inform(faults.join('\n'), formAlert);
    return !faults.length;
  }

  async #inviteTopSpender(): Promise<void> {
    // While hidden, the sheet can't be tapped, so it isn't confirmed before the invitation has its
    // answer.
    this.isHidePaxModal.set(true);
    try {
      this.#isJoinTopSpender = await this.#invite(this.requestBooking().Date);
    } finally {
      // Also runs when the invitation fails; otherwise the sheet would stay invisible.
      this.isHidePaxModal.set(false);
    }
  }
}
