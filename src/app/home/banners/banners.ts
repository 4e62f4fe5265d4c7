import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, map, of, tap } from 'rxjs';
import type { ContentBanner } from 'contract/content';
import type { BannerCode } from '../../core/constants/banner-code';
import { getNow, isDateInRange } from '../../core/dates/calendar';
import type { Logger } from '../../core/log/logger';
import { ContentManagementService } from './content-management.service';

/** Whether a banner is active and strictly inside its window. The end may be missing, the start may not. */
export function isBannerCurrent({ isActive, dateStart, dateEnd }: ContentBanner, now = getNow()): boolean {
  return isActive && isDateInRange(now, dateStart ?? null, dateEnd);
}

/** Fetches the current banners. Undefined until they arrive, and empty after a failure. */
export function injectBanners(code: BannerCode, log?: Logger): Signal<ContentBanner[] | undefined> {
  return toSignal(
    inject(ContentManagementService)
      .getBannerByCode(code)
      .pipe(
        map(({ data }) => data.filter((banner) => isBannerCurrent(banner))),
        tap({
          next: (banners) => log?.debug(banners),
          error: (failure) => log?.error('error banner ', failure),
        }),
        catchError(() => of([])),
      ),
  );
}
