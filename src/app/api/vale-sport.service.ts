import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import type {
  ExtendMembershipRequest,
  MembershipOrderResponse,
  PendingMembershipRequest,
  SetMembershipRequest,
  SportEvent,
  SportFeedPost,
  SportList,
  SportLoginRequest,
  SportLoginResponse,
  SportProgramme,
  SportProgrammeCategory,
  SportRegistrationRequest,
  SportRegistrationResponse,
} from 'contract/sport';
import { nullOnFailure } from './failures';
import { refusal } from './refused-unless';

const community = '/api/pacely';

/** The sports community. */
@Injectable({ providedIn: 'root' })
export class ValeSportService {
  readonly #http = inject(HttpClient);

  getMembershipList(): Observable<SportProgramme[]> {
    return this.#list('GetMembershipList');
  }

  /** The sports of a programme. */
  getMembershipCategoryList(id: number): Observable<SportProgrammeCategory[]> {
    return this.#list(`GetMembershipCategoryList?id=${id}`);
  }

  getEventList(): Observable<SportEvent[]> {
    return this.#list('GetEventList');
  }

  getFeedList(): Observable<SportFeedPost[]> {
    return this.#list('GetFeedList');
  }

  getUserById(id: number): Observable<unknown> {
    return this.#http.get(`${community}/GetUserById?id=${id}`);
  }

  getStatusMembershipById(id: number): Observable<unknown> {
    return this.#http.get(`${community}/GetStatusMemberShip?id=${id}`);
  }

  valeSportRegister(request: SportRegistrationRequest): Observable<SportRegistrationResponse> {
    return this.#http.post<SportRegistrationResponse>(`${community}/Registration`, request);
  }

  /** Null if the sign-in fails: the community's pages are also open without it. */
  valeSportLogin(request: SportLoginRequest): Observable<SportLoginResponse | null> {
    return this.#http.post<SportLoginResponse>(`${community}/LoginPacely`, request).pipe(nullOnFailure());
  }

  /** The code of the membership that is booked and still unpaid. */
  valeSportPendingPayment(request: PendingMembershipRequest): Observable<string | undefined> {
    return this.#http
      .post<string[]>(`${community}/ListPnrPacely`, request)
      .pipe(map(([code]) => code?.trim()));
  }

  /** Makes the booking with which a new membership is paid. */
  valeSportSetMembership(request: SetMembershipRequest): Observable<MembershipOrderResponse> {
    return this.#order('SetMembership', request);
  }

  /** The same for a renewal. */
  valeSportExtendMembership(request: ExtendMembershipRequest): Observable<MembershipOrderResponse> {
    return this.#order('ExtendMembership', request);
  }

  #list<Entry>(call: string): Observable<Entry[]> {
    return this.#http.get<SportList<Entry>>(`${community}/${call}`).pipe(map(({ results }) => results ?? []));
  }

  /** The community refuses in an answer that looks like a success. */
  #order(call: string, request: object): Observable<MembershipOrderResponse> {
    return this.#http.post<MembershipOrderResponse>(`${community}/${call}`, request).pipe(
      tap(({ errormessage: statusMessage }) => {
        if (statusMessage) throw refusal({ statusMessage });
      }),
    );
  }
}
