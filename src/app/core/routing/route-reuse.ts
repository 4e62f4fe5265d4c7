import { Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, BaseRouteReuseStrategy } from '@angular/router';

/** A page stays while the address leads to the same route, or to one whose data says `reuse`. None is put aside. */
@Injectable()
export class RouteReuseByConfigStrategy extends BaseRouteReuseStrategy {
  override shouldReuseRoute(target: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    return super.shouldReuseRoute(target, current) || target.data['reuse'] === true;
  }
}
