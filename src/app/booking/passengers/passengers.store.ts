import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import type { PassengerAutofill } from 'contract/account';
import type { PaxContact } from 'contract/passengers';
import { APP_CONFIG } from '../../core/config/config';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { Handover } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import type { Country } from '../../shared/countries/country-list';
import type { FlightSelectionState } from '../../travel/flights/flight-selection';
import { PASSENGER_STEP } from './passenger-step';
import { guestContact } from './rules/guest-start';
import { changedAutofill, isPaidWithMiles } from './rules/member-start';
import { isInternationalTrip } from './rules/passenger-checks';
import { type PassengerEntry, setPaxContact } from './rules/passenger-entry';
import type { Confirmed, CountryField, CountryWanted, NotValid } from './sheet/answers';
import type { Person } from './sheet/situation';
import { UpdatePaxModalComponent } from './sheet/update-pax-modal.component';
import { injectTopSpenderInvitation } from './top-spender-invitation';

type Consents = Omit<Confirmed, 'pax'>;

/** The way from a sheet to the list of countries and back. */
interface CountryTrip {
  field: CountryField;
  /** Whether the country is for a passport on a domestic trip. */
  withPassport: boolean;
  before?: Before;
}

/** What "cancel" puts back, also after countries were chosen. */
interface Before {
  paxes: readonly PassengerEntry[];
  contact: PaxContact;
}

/** The sold flights, on any road: the route's guard has already checked for the road's own hand-over. */
const SOLD_FLIGHTS = new Handover<FlightSelectionState>(['requestBooking', 'keySelected']);

const noConsents: Consents = { isSkyvalePromo: false, isSkyvalePartnerPromo: false };

/** The passengers and the contact of the booking in progress, while the traveller fills them in. */
@Injectable()
export class PassengersStore {
  readonly #step = inject(PASSENGER_STEP);
  readonly #config = inject(APP_CONFIG);
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  readonly #invite = injectTopSpenderInvitation();
  /** Closes the sheet, or keeps it from opening. */
  #sheetLife = new AbortController();

  readonly #selection = signal<FlightSelectionState | undefined>(undefined);
  readonly #paxes = signal<readonly PassengerEntry[]>([]);
  readonly #contact = signal(guestContact);
  readonly #consents = signal(noConsents);
  readonly #isJoinTopSpender = signal(false);
  readonly #isTnCAgree = signal(false);
  #saved?: PassengerAutofill;

  readonly selection = this.#selection.asReadonly();
  readonly paxes = this.#paxes.asReadonly();
  readonly paxContact = this.#contact.asReadonly();
  readonly isSpamPromo = computed(() => this.#consents().isSkyvalePromo);
  readonly isJoinTopSpender = this.#isJoinTopSpender.asReadonly();
  readonly isTnCAgree = this.#isTnCAgree.asReadonly();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.closeSheet());
  }

  /** Keeps what was typed if the flights are the same, and starts again for others. */
  enter(): void {
    const selection = this.#pageState.read(SOLD_FLIGHTS);
    if (!selection || selection.keySelected === this.#selection()?.keySelected) return;
    const blank = this.#step.start(selection, this.#credentials);
    const { entries, contact, saved } = this.#config.production ? blank : this.#step.sample(blank);
    this.#selection.set(selection);
    this.#paxes.set(entries);
    this.#contact.set(contact);
    this.#consents.set(noConsents);
    this.#isTnCAgree.set(false);
    this.#saved = saved;
    if (!this.#step.editing.sheet.keepsHealthStatement) HealthDocStore.setCovid(false);
    if (!this.#step.invitesTopSpenders) return;
    void this.#invite(selection.requestBooking.Date).then((joins) => this.#isJoinTopSpender.set(joins));
  }

  /** For a page that closes, or sends what was typed: a sheet over the next page would have no effect. */
  closeSheet(): void {
    this.#sheetLife.abort();
    this.#sheetLife = new AbortController();
  }

  toggleTnCAgree(): void {
    this.#isTnCAgree.update((agrees) => !agrees);
  }

  /** Opens a passenger's sheet. It closes for the choice of a country, and reopens at the same field. */
  async editPax(index: number, after?: CountryTrip): Promise<void> {
    const { editing, countdown } = this.#step;
    countdown?.restart();
    const withPassport = after?.withPassport ?? false;
    const opening = editing.open(this.#paxes()[index]!, this.#contact(), withPassport);
    const { chooseDoctypeFromEdit, keepsCopy } = opening;
    const now = keepsCopy ? { paxes: this.#paxes(), contact: this.#contact() } : undefined;
    const before = after ? after.before : now;
    // The sheet writes every keystroke into it.
    const Datapax = signal(opening.entry);

    const consents = withPassport && !editing.passportKeepsConsents ? noConsents : this.#consents();
    const { role, data } = await this.#sheets.open(
      UpdatePaxModalComponent,
      { ...this.#sheetInputs(index), Datapax, ...consents, chooseDoctypeFromEdit, startsAt: after?.field },
      { backdropDismiss: editing.backdropDismiss, signal: this.#sheetLife.signal },
    );

    const isContact = index === 0 && !editing.contactSheetType;
    if (role === 'cancel' && before) {
      this.#paxes.set(before.paxes);
      this.#contact.set(before.contact);
    } else {
      this.#changePax(index, Datapax());
      // However the sheet was closed, the contact must match what it will show again.
      if (isContact) this.#contact.update((contact) => setPaxContact(contact, Datapax()));
    }
    if (role === 'confirm' && isContact) {
      const { isSkyvalePromo, isSkyvalePartnerPromo } = data as Confirmed;
      this.#consents.set({ isSkyvalePromo, isSkyvalePartnerPromo });
      await this.#offerToKeep();
    }
    if (role === 'notvalid') await this.#overlays.toast((data as NotValid).errorMessage, { duration: 2000 });
    if (role === 'showcountry' || role === 'showcountryTypeP') {
      const trip = { field: (data as CountryWanted).code, withPassport: role === 'showcountryTypeP', before };
      if (await this.#showCountry(index, trip)) await this.editPax(index, trip);
    }
  }

  /** Opens the contact's sheet. However it is closed, what was typed is kept. */
  async editContact(): Promise<void> {
    const { editing, countdown } = this.#step;
    countdown?.restart();
    const { Title, FirstName, LastName, PhoneNo, Email } = this.#contact();
    const record = signal<Person>({ Title: Title ?? '', FirstName, LastName, PhoneNo, Email });
    await this.#sheets.open(
      UpdatePaxModalComponent,
      { Type: editing.contactSheetType, Datapax: record, manner: editing.sheet },
      { cssClass: 'medium', signal: this.#sheetLife.signal },
    );
    this.#contact.update((contact) => setPaxContact(contact, record()));
  }

  #changePax(index: number, change: Partial<PassengerEntry>): void {
    this.#paxes.update((paxes) => paxes.map((pax, place) => (place === index ? { ...pax, ...change } : pax)));
  }

  #sheetInputs(index: number) {
    const selection = this.#selection()!;
    const { sheet, sheetType } = this.#step.editing;
    return {
      ...(sheetType && { Type: sheetType }),
      Idx: index,
      IsInter: isInternationalTrip(selection.requestBooking),
      DataParent: this.paxes().filter(({ PaxType }) => PaxType === 'ADT'),
      PaxContact: this.#contact(),
      RequestBooking: selection.requestBooking,
      isShowVaccineStatus: true,
      isPaidWithMiles: isPaidWithMiles(selection),
      manner: sheet,
    };
  }

  /** Resolves to whether the traveller is still on the page: the browser's "back" closes the list, too. */
  async #showCountry(index: number, { field, withPassport }: CountryTrip): Promise<boolean> {
    const address = location.href;
    const { signal } = this.#sheetLife;
    const country = await this.#sheets.ask<Country>(
      import('../../shared/countries/country-list.component').then((sheet) => sheet.CountryListComponent),
      {},
      { signal },
    );
    if (country && field !== 'PhoneNoCode') this.#changePax(index, { [field]: country.code });
    if (country && field === 'PhoneNoCode' && !withPassport)
      this.#contact.update((contact) => ({ ...contact, PhoneNoCode: country.dial_code }));
    return !signal.aborted && location.href === address;
  }

  /** Offers to keep changed details for the next booking. */
  async #offerToKeep(): Promise<void> {
    const changed = this.#saved && changedAutofill(this.#saved, this.#paxes()[0]!);
    if (!changed) return;
    const answer = await this.#overlays.alert({
      header: 'dialog.contact.autofill.save',
      message: 'dialog.contact.autofill.desc',
      buttons: [
        { text: 'dialog.contact.autofill.no', role: 'cancel' },
        { text: 'dialog.contact.autofill.yes', role: 'confirm' },
      ],
    });
    if (answer !== 'confirm') return;
    this.#changePax(0, { IsUpdate: true });
    this.#saved = changed;
    this.#credentials.setAutoFill(changed);
  }
}
