import type { FieldName } from './draft';
import type { Boxes } from './situation';

// Describes a sheet as sections of rows. Every text is a key, or a text that has none.

export interface Section {
  readonly heading?: string;
  readonly note?: string;
  /** The heading leads to the airline's page about flying in the pandemic. */
  readonly hasInformation?: true;
  readonly rows: readonly Row[];
}

export type Row = (FieldRow | BoxRow) & {
  /** A line of text above this row and those after it. */
  readonly above?: string;
};

export type FieldRow = {
  readonly name: FieldName;
  readonly label: string;
  readonly starred?: boolean;
  /** Shown, but not to be changed. */
  readonly locked?: boolean;
  /** Its share of a line, or all of it if absent. "half" applies only to wide screens. */
  readonly width?: 'quarter' | 'half' | 'rest';
} & (TextControl | SelectControl | DateControl | { readonly control: 'country' });

interface TextControl {
  /** Decides which keyboard a phone shows, and how it capitalises. */
  readonly control: 'name' | 'code' | 'email' | 'digits';
  readonly autocomplete?: 'given-name' | 'family-name' | 'email' | 'tel-national' | 'tel-country-code';
  readonly placeholder?: string;
  /** The key of the field's name in messages, if its label is a request. */
  readonly called?: string;
}

interface SelectControl {
  readonly control: 'select';
  readonly options: readonly Option[];
}

export interface Option {
  readonly value: string;
  /** A key; or `text`, for what a traveller or the airline has written. */
  readonly label?: string;
  readonly text?: string;
  /** A key whose text follows in brackets. */
  readonly remark?: string;
}

export interface DateControl {
  readonly control: 'date';
  readonly format: string;
  readonly placeholder: string;
  /** Days, "YYYY-MM-DD": where the picker opens for an empty field, and its last day (by default, today). */
  readonly likely: string;
  readonly max?: string;
}

export interface BoxRow {
  readonly control: 'box';
  readonly name: keyof Boxes;
  readonly label: string;
  readonly locked?: boolean;
  readonly width?: 'half';
  readonly hasIcon?: true;
}
