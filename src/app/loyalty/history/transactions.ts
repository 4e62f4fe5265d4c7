import type { LoyaltyApiRequest } from 'contract/loyalty';
import { showFigure } from '../../core/money/figure.pipe';

const limit = 10;

export function historyRequest(page: number): LoyaltyApiRequest {
  return {
    source: 'MOBILE',
    parameter: {
      column: [],
      criteria: { active: 'true' },
      sort: { createddate: 'desc' },
      // The airline knows the member by the session.
      data: { memberid: '', channel: '' },
    },
    paging: { page, limit },
  };
}

/** "ACCRUAL" as "Accrual". */
export function capitalizeFirstLetter(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();
}

/** "+1,500 Mileages", with the separators of the language. */
export function numbering(miles: number, language: string): string {
  return `${miles > 0 ? '+' : ''}${showFigure(miles, language)} Mileages`;
}
