import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { ExtendMembershipRequest, MembershipOrderResponse, SetMembershipRequest } from 'contract/sport';
import { Logger } from '../core/log/logger';

const log = new Logger('ValeSportService');

/** The sports community. */
@Injectable({ providedIn: 'root' })
export class ValeSportService {
  readonly #http = inject(HttpClient);

  /** Makes the booking with which a new membership is paid. */
  valeSportSetMembership(request: SetMembershipRequest): Observable<MembershipOrderResponse> {
    return this.#order('/api/pacely/SetMembership', request);
  }

  /** The same for a renewal. */
  valeSportExtendMembership(request: ExtendMembershipRequest): Observable<MembershipOrderResponse> {
    return this.#order('/api/pacely/ExtendMembership', request);
  }

  /** The community refuses in an answer that looks like a success. */
  #order(path: string, request: object): Observable<MembershipOrderResponse> {
    return this.#http.post<MembershipOrderResponse>(path, request).pipe(
      map((order) => {
        if (!order.errormessage) return order;
        log.debug(order.errormessage);
        throw new Error('please try again later');
      }),
    );
  }
}
