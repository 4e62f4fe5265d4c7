import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { mergeMap, type Observable, of, throwError } from 'rxjs';
import type { BannerAnswer } from 'contract/content';
import type { BannerCode } from '../../core/constants/banner-code';

/** What the airline's editors put on the home pages. */
@Injectable({ providedIn: 'root' })
export class ContentManagementService {
  readonly #http = inject(HttpClient);

  /** Fetches all banners of a code, current or not. Also fails if the answer reports a failure. */
  getBannerByCode(code: BannerCode): Observable<BannerAnswer> {
    return this.#http
      .get<BannerAnswer | null>(`/api/ContentManagement/GetBannerByCode?code=${code}`)
      .pipe(mergeMap((answer) => (answer?.statusCode === 1 ? of(answer) : throwError(() => answer))));
  }
}
