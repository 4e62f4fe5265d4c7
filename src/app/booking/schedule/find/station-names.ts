import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, map, of } from 'rxjs';
import { RouteService } from '../../../api/route.service';
import { Logger } from '../../../core/log/logger';

const log = new Logger('StationNames');

/** Stations by their codes. Without the list they are shown by code alone. */
@Injectable()
export class StationNames {
  readonly all = toSignal(
    inject(RouteService)
      .getOriginRoute()
      .pipe(
        catchError((failure: unknown) => {
          log.debug('No names of stations', failure);
          return of([]);
        }),
        map(
          (stations): ReadonlyMap<string, string> => new Map(stations.map(({ code, name }) => [code, name])),
        ),
      ),
    { initialValue: new Map<string, string>() },
  );
}
