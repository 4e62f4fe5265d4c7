import { computed, inject, Injectable, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { RouteStation } from 'contract/routes';
import { catchError, of } from 'rxjs';
import { RouteService } from '../../../api/route.service';
import { Logger } from '../../../core/log/logger';

const log = new Logger('StationNames');

/** Stations by their codes. Without the list they are shown by code alone. */
@Injectable()
export class StationNames {
  readonly stations = toSignal(
    inject(RouteService)
      .getOriginRoute()
      .pipe(
        catchError((failure: unknown) => {
          log.debug('No names of stations', failure);
          return of([]);
        }),
      ),
    { initialValue: [] as RouteStation[] },
  );
  readonly all: Signal<ReadonlyMap<string, string>> = computed(
    () => new Map(this.stations().map(({ code, name }) => [code, name])),
  );
}
