import { inject, Injectable, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, map, shareReplay } from 'rxjs';
import { RouteService } from '../../../api/route.service';
import { Logger } from '../../../core/log/logger';

const log = new Logger('StationNames');

/** Stations by their codes. Without the list they are shown by code alone. */
@Injectable()
export class StationNames {
  /** The airline's list. It is requested once, and after a failure again for the next subscriber. */
  readonly stations = inject(RouteService)
    .getOriginRoute()
    .pipe(shareReplay({ bufferSize: 1, refCount: true }));
  readonly all: Signal<ReadonlyMap<string, string>> = toSignal(
    this.stations.pipe(
      map((stations) => new Map(stations.map(({ code, name }) => [code, name]))),
      catchError((failure: unknown) => {
        log.debug('No names of stations', failure);
        return EMPTY;
      }),
    ),
    { initialValue: new Map<string, string>() },
  );
}
