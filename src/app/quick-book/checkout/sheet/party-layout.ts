/*
 * Decides which fields the sheet shows for the contact and for a passenger, and in what order. The
 * rows are plain data, mostly shared ones with differences spread on top, where the later property
 * wins. A passenger's rows depend on the type of passenger, the chosen document and whether the
 * trip goes abroad.
 */
import {
  birthday,
  documentNumber,
  documentType,
  firstName,
  lastName,
  parent,
  passport,
  passportNumber,
  sex,
  titleCode,
} from '../../../booking/passengers/sheet/common-rows';
import type { FieldRow, Row } from '../../../booking/passengers/sheet/rows';
import type { QuickbookPaxEntry } from '../rules/party';

export type PartyRow = Row & FieldRow;

const half = { starred: true, width: 'half' } as const;

export const contactRows: PartyRow[] = [
  titleCode,
  { ...firstName, autocomplete: 'given-name' },
  { ...lastName, autocomplete: 'family-name' },
  {
    ...half,
    name: 'PhoneNo',
    label: 'page.register.label.phonenumber',
    control: 'digits',
    autocomplete: 'tel-national',
  },
  { ...half, name: 'Email', label: 'page.register.label.email', control: 'email', autocomplete: 'email' },
];

/** The fields of one passenger, from top to bottom. */
export function passengerRows(
  { PaxType, DoctypeId }: QuickbookPaxEntry,
  isAbroad: boolean,
  adults: readonly QuickbookPaxEntry[],
): PartyRow[] {
  const isInfant = PaxType === 'INF';
  // Used on domestic trips only. Choosing 'P' as the document adds the passport's rows, so the
  // list has to be built again when the type changes.
  const documentsAtHome = [
    { ...documentType, ...half },
    { ...documentNumber(DoctypeId), ...half },
    ...(DoctypeId === 'P' ? passport(true) : []),
  ];
  // Abroad there is no row for the document type, because the sheet sets it to 'P' itself on
  // saving. The parent of an infant is chosen from the adults passed in.
  return [
    { name: 'FreqFlayerNo', label: 'page.book.label.flight_contact_freq_flyer_number', control: 'code' },
    ...(isInfant ? [] : [{ ...titleCode, starred: PaxType === 'ADT' }]),
    { ...firstName, above: 'page.book.label.flight_contact_name_same_as_id' },
    lastName,
    ...(isInfant ? [sex] : []),
    birthday(PaxType),
    ...(isAbroad ? [] : documentsAtHome),
    ...(isInfant ? [parent(adults)] : []),
    ...(isAbroad ? [{ ...passportNumber, starred: true }, ...passport(true)] : []),
  ];
}
