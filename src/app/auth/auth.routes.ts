/*
 * Declares the routes for signing in, registering, activating an account and changing or resetting
 * a password, in three groups. The component of a page is fetched by a dynamic import when the
 * route is first opened, wrapped in `withTexts`. Pages that make sense only after an earlier step
 * have a guard, which looks for a handover, a stored account or the parameters of a mailed link,
 * and otherwise sends the visitor elsewhere.
 */
import { inject } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivateFn, Router } from '@angular/router';
import { RoutePaths } from '../core/constants/route-paths';
import { needsHandover } from '../core/page-state/needs-handover';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { withTexts } from '../core/texts/with-texts';
import { existingAccount } from './register/existing-account';
import { wantedAddress } from './wanted-address';
import { REGISTER_HANDOVER } from './register/registered';

const { HOME_PUBLIC_PATH, LOGIN_PATH } = RoutePaths;

/**
 * `register` doesn't swallow `register/success`: a route without children must use up the whole
 * address. The guards get functions, not values, so `existingAccount` is read at each navigation
 * and not once when this list is built.
 */
export const routes: FeatureRoutes = {
  members: [
    {
      path: 'account/change-password',
      title: 'page.changepass.label.title',
      loadComponent: withTexts(() =>
        import('./password/change-password.component').then((page) => page.ChangePasswordComponent),
      ),
    },
  ],

  public: [
    {
      path: 'login',
      title: 'Login',
      loadComponent: withTexts(() => import('./login/login.component').then((page) => page.LoginComponent)),
    },
    {
      path: 'register',
      title: 'Register',
      loadComponent: withTexts(() =>
        import('./register/register.component').then((page) => page.RegisterComponent),
      ),
    },
    {
      path: 'register/withhalcyramiles',
      loadComponent: withTexts(() =>
        import('./register/register-halcyramiles.component').then(
          (page) => page.RegisterHalcyramilesComponent,
        ),
      ),
    },
    {
      path: 'forget-password',
      loadComponent: withTexts(() =>
        import('./password/forget-password.component').then((page) => page.ForgetPasswordComponent),
      ),
    },
    {
      path: 'forget-password/notif',
      loadComponent: withTexts(() =>
        import('./password/notif-forget.component').then((page) => page.NotifForget),
      ),
    },
  ],

  outside: [
    {
      path: 'register/success',
      canActivate: [needsHandover(REGISTER_HANDOVER, LOGIN_PATH)],
      loadComponent: withTexts(() =>
        import('./register/register-success.component').then((page) => page.RegisterSuccessComponent),
      ),
    },
    {
      path: 'register/exist',
      canActivate: [
        only(
          () => !!existingAccount.get(),
          (page) => wantedAddress(page, LOGIN_PATH),
        ),
      ],
      loadComponent: withTexts(() =>
        import('./register/register-exist.component').then((page) => page.RegisterExistComponent),
      ),
    },
    {
      path: 'activation',
      title: 'activation',
      canActivate: [only(comesFromMail, () => HOME_PUBLIC_PATH)],
      loadComponent: withTexts(() =>
        import('./activation/activation.component').then((page) => page.ActivationComponent),
      ),
    },
    {
      path: 'reset-password/confirmation',
      canActivate: [only(comesFromMail, () => '/public/forget-password')],
      loadComponent: withTexts(() =>
        import('./password/reset-password.component').then((page) => page.ResetPasswordComponent),
      ),
    },
    {
      path: 'reset-password/result',
      loadComponent: withTexts(() =>
        import('./password/result.component').then((page) => page.ResultComponent),
      ),
    },
  ],
};

/** Whether the address contains the account and the token of a mailed link. */
function comesFromMail({ queryParamMap }: ActivatedRouteSnapshot): boolean {
  // `get` gives null for an absent parameter and an empty string for `token=`, and both count as
  // missing: `?userId=1&token=` is turned away. Only presence is checked. An outdated token still
  // opens the page, where the server's refusal is shown. The activation page reads both parameters
  // without a null check and relies on this guard.
  return !!queryParamMap.get('userId') && !!queryParamMap.get('token');
}

/** Guards a page that only `isExpected` visits may open. Others are redirected to `otherwise`. */
function only(
  isExpected: (page: ActivatedRouteSnapshot) => boolean,
  otherwise: (page: ActivatedRouteSnapshot) => string,
): CanActivateFn {
  // An expected visit yields true. Otherwise the result is a UrlTree, which the router takes as a
  // redirect, whereas a plain false would just cancel the navigation. `inject` works here because
  // Angular runs guards in an injection context. That context is gone after an `await`, so the
  // guard has to stay synchronous up to this call. Addresses returned by `otherwise` are parsed
  // from the root, as in `/public/forget-password`.
  return (page) => isExpected(page) || inject(Router).parseUrl(otherwise(page));
}
