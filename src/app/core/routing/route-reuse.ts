import { Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/** Keeps a page if the next address has the same route, or one whose data says `reuse`. */
@Injectable()
export class RouteReuseByConfigStrategy extends BaseRouteReuseStrategy {
  override shouldReuseRoute(target: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    return super.shouldReuseRoute(target, current) || target.data['reuse'] === true;
  }
}
