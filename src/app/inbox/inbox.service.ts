/*
 * Requests the airline's messages, as a whole list or one by its id. Each subscription sends a
 * request of its own, and failures are left to the caller to handle.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { InboxMessage } from 'contract/inbox';

@Injectable({ providedIn: 'root' })
export class InboxService {
  readonly #http = inject(HttpClient);

  getAllInboxMessages(): Observable<InboxMessage[]> {
    return this.#http.get<InboxMessage[]>('/api/common/GetAllMessage');
  }

  /** The message is the first of the list. */
  getInboxMessageById(id: string): Observable<InboxMessage[]> {
    return this.#http.get<InboxMessage[]>('/api/common/GetDetailMessage', { params: { id } });
  }
}
