import type { LoyaltyApiResponse } from '../../../contract/loyalty.ts';

// Both frequent-flyer programmes answer with the HTTP status 200 even if they refuse.

export function success<Row>(result: Row[]): LoyaltyApiResponse<Row> {
  return { status: { responsecode: '0000', responsedesc: 'Success', responsemessage: '' }, result };
}

export function failure(responsemessage: string, responsecode = '9000'): LoyaltyApiResponse<never> {
  return { status: { responsecode, responsedesc: 'Failed', responsemessage }, result: [] };
}
