export interface PriceLine {
  label: string;
  /** Rupiah. */
  amount?: number;
  /** In place of an amount: "240 Miles". */
  miles?: string;
}

/** Lines that belong together. */
export interface PriceRow {
  heading?: string;
  /** Its lines sum up those above. */
  isTotal?: boolean;
  lines: PriceLine[];
}
