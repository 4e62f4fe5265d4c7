import type { HttpClient } from '@angular/common/http';
import { map, type Observable } from 'rxjs';
import type { LoyaltyApiResponse } from 'contract/loyalty';

/** Calls a frequent-flyer programme, and fills in the `result` that it omits when it is empty. */
export function askProgramme<Row>(
  http: HttpClient,
  address: string,
  request: object,
): Observable<LoyaltyApiResponse<Row>> {
  return http
    .post<Omit<LoyaltyApiResponse<Row>, 'result'> & { result?: Row[] | null }>(address, request)
    .pipe(map((answer) => ({ ...answer, result: answer.result ?? [] })));
}
