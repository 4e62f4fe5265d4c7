/*
 * Fetches the feed as text, because `HttpClient` would otherwise parse it as JSON, and leaves the
 * reading to `readFeed`. If that throws, as over an item without an enclosure, the observable
 * fails.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { APP_CONFIG } from '../../core/config/config';
import { withoutToken } from '../../core/request-context';
import { type NewsFeedItem, readFeed } from './read-feed';

/** Fetches travel news from a third party. */
@Injectable({ providedIn: 'root' })
export class FeedNewsService {
  readonly #http = inject(HttpClient);
  readonly #config = inject(APP_CONFIG);

  getDetikRss(): Observable<NewsFeedItem[]> {
    return this.#http
      .get(this.#config.newsFeedUrl, { responseType: 'text', context: withoutToken() })
      .pipe(map(readFeed));
  }
}
