/*
 * Fetches the member's profile picture data over HTTP.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ProfilePictureAnswer } from 'contract/account';

/** The member's account with the airline. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  readonly #http = inject(HttpClient);

  /**
   * Nothing is sent until someone subscribes, and each subscription makes its own request.
   */
  getProfilePict(): Observable<ProfilePictureAnswer> {
    return this.#http.get<ProfilePictureAnswer>('/api/account/GetUserProfile');
  }
}
