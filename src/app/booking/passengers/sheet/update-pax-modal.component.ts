/*
 * Lets a traveller edit one person directly in a signal that the opener owns. Inputs, ticked boxes
 * and the record flow into one computed situation, from which the sections, the form's marks and
 * the rules follow; the type of sheet selects the kind that supplies sections and rules. ngOnInit
 * first brings the record into its opening state. Saving, cancelling or asking for a country then
 * closes the sheet with a role and an answer that the opener must tell apart. Edits reach the
 * opener's record at once, before any answer.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  type OnInit,
  type WritableSignal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { PaxContact } from 'contract/passengers';
import arrowForward from 'ionicons/svg/arrow-forward.svg' with { loader: 'text' };
import informationCircleOutline from 'ionicons/svg/information-circle-outline.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { HealthDocStore } from '../../../core/storage/health-doc-store';
import { TickBoxComponent } from '../../../shared/forms/tick-box.component';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { SheetHandleComponent } from '../../../shared/sheets/sheet-handle.component';
import { FLIGHT_SELECTION } from '../../../travel/flights/flight-selection';
import { BlackListPaxListService } from '../black-list-pax-list.service';
import { formAlert } from '../form-alert';
import { type PassengerEntry, paxTypeDesc } from '../rules/passenger-entry';
import type { Confirmed, CountryField, CountryWanted, NotValid } from './answers';
import { type FieldName, isHasNoLastName, toggleHasLastName } from './draft';
import { injectPandemicPage } from './pandemic-page';
import { PersonFieldComponent } from './person-field.component';
import { injectPersonForm } from './person-form';
import { sheetKinds, type SheetType } from './sheet-kinds';
import {
  brokenRules,
  completed,
  mustWaitForAdults,
  opened,
  type SheetRule,
  withSafeNames,
} from './sheet-rules';
import { type Boxes, guestSheet, type Person, type Situation, touchesHoliday } from './situation';

/** Milliseconds until the marks are rendered and the fields have moved. */
const marksDrawn = 100;

/** Edits one person in the opener's own record: a passenger, or a hotel's contact or guest. */
@Component({
  selector: 'app-update-pax-modal',
  imports: [
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    NgTemplateOutlet,
    PageHeaderComponent,
    PersonFieldComponent,
    SheetHandleComponent,
    TickBoxComponent,
    TranslatePipe,
  ],
  templateUrl: './update-pax-modal.component.html',
  styleUrl: './update-pax-modal.component.css',
})
export class UpdatePaxModalComponent implements OnInit {
  readonly #sheet = inject(OpenSheet);
  readonly #overlays = inject(Overlays);
  readonly #blackList = inject(BlackListPaxListService);
  readonly #translate = inject(TranslateService);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Read once, when the sheet is created. A selection without titles gives an empty list.
   */
  readonly #salutation = inject(PageStateService).peek(FLIGHT_SELECTION).salutation ?? [];

  /**
   * The input holds a signal, hence the double call `Datapax()()`: the first reads the input, the
   * second the record in it.
   */
  readonly Datapax = input.required<WritableSignal<Person>>();
  /**
   * Counts from 0. The passenger at 0 must give a phone number and an e-mail address, and is the
   * one whom a manner can lock.
   */
  readonly Idx = input(0);
  readonly IsInter = input(false);
  /** The adults, one of whom carries an infant. */
  readonly DataParent = input<readonly PassengerEntry[]>([]);
  readonly Type = input<SheetType>('PAX');
  readonly PaxContact = input<Pick<PaxContact, 'PhoneNoCode'>>();
  readonly RequestBooking = input<Situation['search']>();
  readonly isShowVaccineStatus = input(false);
  readonly chooseDoctypeFromEdit = input<string | null>();
  readonly isSkyvalePromo = input(false);
  readonly isSkyvalePartnerPromo = input(false);
  readonly isPaidWithMiles = input(false);
  readonly manner = input(guestSheet);
  /** The field to focus, after a country was chosen for it. */
  readonly startsAt = input<CountryField>();

  /**
   * Ticks are written here, while the promotion's start value comes from the opener. If that input
   * changes, all three boxes fall back to their start values.
   */
  readonly #ticked = linkedSignal(() => ({
    isTnCAgree: false,
    isSkyvalePromo: this.isSkyvalePromo(),
    isValersMagazinePromo: false,
  }));
  /**
   * The box for a missing last name is derived from the record instead of being stored, so a sheet
   * that opens anew shows it as it was.
   */
  protected readonly boxes = computed<Boxes>(() => ({
    ...this.#ticked(),
    isHasNoLastName: isHasNoLastName(this.Datapax()()),
  }));

  /** The opener's type of document, until the traveller chooses another. */
  readonly #chooseDoctype = linkedSignal<Person['DoctypeId'], Person['DoctypeId']>({
    source: computed(() => this.Datapax()().DoctypeId),
    // There is no `before` on the first run, so the opener's type is taken; afterwards the
    // record's own type counts. The source changes only with DoctypeId, so typing a name doesn't
    // run this again. With "P" in the record and "KTP" from the opener, it starts as "KTP" and
    // follows the next change of the record's type.
    computation: (chosen, before) => (before ? chosen : this.chooseDoctypeFromEdit()),
  });

  /**
   * Gathers everything in one place, so that layout, marks and rules judge by the same state. The
   * black list is asked again when the record changes, so its answer follows the name as it's
   * typed. The dialling code comes from the booking's contact, not from the person, and is empty
   * without one.
   */
  readonly #situation = computed((): Situation => {
    const person = this.Datapax()();
    return {
      person,
      boxes: this.boxes(),
      chooseDoctype: this.#chooseDoctype(),
      manner: this.manner(),
      isFirst: this.Idx() === 0,
      isAbroad: this.IsInter(),
      isPaidWithMiles: this.isPaidWithMiles(),
      asksVaccine: this.isShowVaccineStatus(),
      search: this.RequestBooking(),
      titles: this.#salutation.map(({ description }) => description),
      adults: this.DataParent(),
      phoneCode: this.PaxContact()?.PhoneNoCode ?? '',
      isBlackListed: this.#blackList.isBlackListed(person.FirstName, person.LastName),
    };
  });

  protected readonly kind = computed(() => sheetKinds[this.Type()]);
  protected readonly sections = computed(() => this.kind().sections(this.#situation()));
  /**
   * Gets the input itself, to reach the record, and the situation to judge it by.
   */
  protected readonly form = injectPersonForm(this.Datapax, this.#situation);
  protected readonly goToLearnMore = injectPandemicPage();
  /**
   * Falsy when this kind of sheet doesn't name the type, or when the record has none.
   */
  protected readonly paxType = computed(() => {
    const { PaxType } = this.Datapax()();
    return this.kind().namesType && PaxType && paxTypeDesc[PaxType];
  });
  protected readonly isFromProfile = computed(() => this.Idx() === 0 && this.manner().locksFirstPassenger);

  constructor() {
    addIcons({ arrowForward, informationCircleOutline, personOutline });
  }

  /**
   * The required inputs can't be read in the constructor yet, so the record is prepared here.
   */
  ngOnInit(): void {
    // Must be read before the record is set below. This first reading takes the opener's type of
    // document as the start; the passport that opened sets abroad then counts as a later change
    // and wins. Read the other way round, the opener's type would hide it.
    const situation = this.#situation();
    if (touchesHoliday(situation)) void this.#overlays.toast('passengers.holiday', { duration: 2000 });
    // Closing doesn't end the method: the steps below still run, and the record still gets its
    // opening values.
    if (mustWaitForAdults(situation)) {
      const errorMessage = this.#translate.instant('passengers.adults_first') as string;
      this.#sheet.close('notvalid', { error: 'INF_PAX', errorMessage } satisfies NotValid);
    }
    if (!this.manner().keepsHealthStatement) HealthDocStore.setCovid(false);
    this.Datapax().set(opened(situation));
  }

  /**
   * Ionic calls this after the transition, when the fields stand in their final place and can be
   * scrolled to.
   */
  ionViewDidEnter(): void {
    const field = this.startsAt();
    if (field) this.#goTo([field]);
  }

  /**
   * The last name's box changes the record itself and is toggled there, so `isTicked` counts only
   * for the other boxes.
   */
  protected tick(box: keyof Boxes, isTicked: boolean): void {
    if (box === 'isHasNoLastName') this.Datapax().update(toggleHasLastName);
    else this.#ticked.update((boxes) => ({ ...boxes, [box]: isTicked }));
  }

  /**
   * Judges the whole record on each attempt. Either faults are told and the sheet stays open, or
   * the completed record is stored and sent.
   */
  protected async done(): Promise<void> {
    const { rules, tells } = this.kind();
    const broken = brokenRules(rules, this.#situation());
    if (broken.length) {
      // The kind of sheet decides how faults are told. Marks are given all the rules, not just the
      // broken ones; the alert gets only the broken ones.
      if (tells === 'marks') this.form.mark(rules);
      else await this.#alert(broken);
      // Waits, because the marks can move the fields. All places of the broken rules are passed
      // on, and #goTo picks the topmost.
      setTimeout(() => this.#goTo(broken.flatMap(({ shows }) => Object.keys(shows))), marksDrawn);
      return;
    }
    const pax = completed(this.Datapax()());
    // Stored before closing, so that the opener's record and the answer are the same object.
    this.Datapax().set(pax);
    this.#sheet.close('confirm', {
      pax,
      isSkyvalePromo: this.boxes().isSkyvalePromo,
      isSkyvalePartnerPromo: this.isSkyvalePartnerPromo(),
    } satisfies Confirmed);
  }

  /**
   * A rule that shows in two places adds two sentences. "Title empty" and "Birthday empty" become
   * "Title empty,Birthday empty".
   */
  async #alert(broken: readonly SheetRule[]): Promise<void> {
    const texts = broken.flatMap(({ shows }) => Object.values(shows));
    const sentences = texts.map((key) => this.#translate.instant(key) as string);
    await this.#overlays.inform(sentences.join(','), formAlert);
  }

  /**
   * Keeps what was typed and only makes the names safe where miles pay. The record is read again
   * after the change, so the answer carries the new names.
   */
  protected cancel(): void {
    this.Datapax().set(withSafeNames(this.#situation()));
    this.#sheet.close('cancel', this.Datapax()());
  }

  /**
   * Closes the sheet for the choice of a country. The answer carries the record and, as `code`,
   * the name of the field that wants the country. Only the passport's country on a journey that
   * isn't abroad has a role of its own.
   */
  protected showCountry(field: FieldName): void {
    const role = field === 'DocIssue' && !this.IsInter() ? 'showcountryTypeP' : 'showcountry';
    this.#sheet.close(role, {
      Datapax: this.Datapax()(),
      code: field as CountryField,
    } satisfies CountryWanted);
  }

  /** The enter key leads to the next field, as its label on a phone says. After the last one, it saves. */
  protected goOn({ target }: Event, from: string): void {
    // Enter on a button or another control keeps its own effect.
    if (!(target instanceof HTMLInputElement)) return;
    // Runs across all sections, so the last field of one leads to the first of the next. Boxes and
    // locked rows take no typing and are passed over.
    const fields = this.sections().flatMap(({ rows }) =>
      rows.filter((row) => row.control !== 'box' && !row.locked),
    );
    // Of three fields, the last has index 2, so index 3 is undefined and the sheet saves. A name
    // that isn't among them gives -1 and thus leads to the first field.
    const next = fields[fields.findIndex(({ name }) => name === from) + 1];
    if (next) this.#goTo([next.name]);
    else void this.done();
  }

  /** Shows the topmost of these places, with the cursor in it. */
  #goTo(places: readonly string[]): void {
    // With selectors joined by commas, `querySelector` returns the first match in the document,
    // whatever the order of the names. The list mustn't be empty, as an empty selector throws. If
    // no place matches, the steps below do nothing.
    const place = this.#element.querySelector(places.map((name) => `[data-place="${name}"]`).join());
    const control = place?.querySelector<HTMLElement>(
      'input:not([type=hidden]), button, ion-select, ion-checkbox',
    );
    // `ion-select` doesn't pass the focus on to the button inside it.
    (control?.shadowRoot?.querySelector('button') ?? control)?.focus({ preventScroll: true });
    // Focusing was told not to scroll, so this alone moves the view. It also runs for a place
    // without a control.
    place?.scrollIntoView({ block: 'center' });
  }
}
