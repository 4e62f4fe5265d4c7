import { inject } from '@angular/core';
import { type CanActivateFn, type Route, Router, type Routes } from '@angular/router';
import type { Handover } from '../core/page-state/handover';
import { needsHandover, toRoadStart } from '../core/page-state/needs-handover';
import { PageStateService } from '../core/page-state/page-state.service';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationService } from '../core/session/authentication.service';
import { CredentialsService } from '../core/session/credentials.service';
import { withTexts } from '../core/texts/with-texts';
import { CHECKIN_HANDOVER } from '../travel/bookings/checkin-handover';
import { itineraryOr } from '../travel/bookings/itinerary-or';
import { type CheckinFlow, memberFlow, provideCheckinFlow, publicFlow } from './checkin-flow';
import { type NoticeName, noticePaths } from './notices/notice-paths';
import { CHECK_PAX_HANDOVER, CHECKIN_SELECTION } from './step-handovers';

const noticeTitles: [NoticeName, string][] = [
  ['dangerousGoods', 'DangerousGoods'],
  ['security', 'SicurityInformation'],
  ['terms', 'TermAndCondition'],
];

/** A page of a flow, outside the shells, at one of the flow's addresses. */
function page(flow: CheckinFlow, address: string, route: Route): Route {
  return { path: address.slice(1), providers: [provideCheckinFlow(flow)], ...route };
}

function lookupOf({ pages }: CheckinFlow): string {
  return inject(CredentialsService).isAuthenticated() ? memberFlow.pages.lookup : pages.lookup;
}

/**
 * Each step's hand-over replaces the one before. Going back or forward in the browser to a step that has lost
 * its own therefore leads to the start, with the same booking. Without any, as after a reload, it leads to the
 * itinerary that the address names, or else to the look-up.
 */
function needsStep<Keys extends object>(handover: Handover<Keys>, flow: CheckinFlow): CanActivateFn {
  return needsHandover(handover, () =>
    inject(PageStateService).read(CHECKIN_HANDOVER) ? flow.pages.start : itineraryOr(lookupOf(flow))(),
  );
}

/**
 * The address alone names a pass, or the booking whose passes are listed, so that a link can open it during a
 * purchase, whose hand-over stays. A guest's session is opened or renewed behind the page, whose requests wait
 * for it.
 */
function needsPassAddress(flow: CheckinFlow): CanActivateFn {
  return ({ queryParamMap }) => {
    if (!queryParamMap.get('pnr')) return toRoadStart(inject(Router).parseUrl(lookupOf(flow)));
    if (!inject(CredentialsService).isAuthenticated()) void inject(AuthenticationService).refreshB2C();
    return true;
  };
}

function lookupPage(flow: CheckinFlow, path: string): Route {
  return {
    path,
    title: 'Checkin',
    providers: [provideCheckinFlow(flow)],
    loadComponent: withTexts(() =>
      import('./lookup/checkin-home.component').then((page) => page.CheckinHomeComponent),
    ),
  };
}

function processPage(flow: CheckinFlow, address: string): Route {
  return page(flow, address, {
    title: flow.processTitle,
    canActivate: [needsStep(CHECKIN_SELECTION, flow)],
    loadComponent: withTexts(() =>
      import('./process/check-in-process.component').then((page) => page.CheckInProcessComponent),
    ),
  });
}

function checkInSteps(flow: CheckinFlow): Routes {
  const { pages } = flow;
  return [
    page(flow, pages.start, {
      title: 'CheckIn',
      canActivate: [needsStep(CHECKIN_HANDOVER, flow)],
      loadComponent: withTexts(() =>
        import('./start/check-in.component').then((page) => page.CheckInComponent),
      ),
    }),
    ...noticeTitles.map(([notice, title]) =>
      page(flow, `${pages.notices}/${noticePaths[notice]}`, {
        title,
        data: { notice },
        loadComponent: withTexts(() =>
          import('./notices/notice.component').then((page) => page.NoticeComponent),
        ),
      }),
    ),
    page(flow, pages.passengers, {
      title: 'CheckPax',
      canActivate: [needsStep(CHECK_PAX_HANDOVER, flow)],
      loadComponent: withTexts(() =>
        import('./passengers/check-pax.component').then((page) => page.CheckPaxComponent),
      ),
    }),
    processPage(flow, pages.process),
    page(flow, pages.passList, {
      title: 'BoardingPass',
      canActivate: [needsPassAddress(flow)],
      loadComponent: withTexts(() =>
        import('./pass/list/boarding-pass.component').then((page) => page.BoardingPassComponent),
      ),
    }),
    page(flow, pages.pass, {
      title: 'PrintBoarding',
      canActivate: [needsPassAddress(flow)],
      loadComponent: withTexts(() =>
        import('./pass/print/print-boarding.component').then((page) => page.PrintBoardingComponent),
      ),
    }),
  ];
}

/** Checking in, and the boarding pass. */
export const routes: FeatureRoutes = {
  members: [lookupPage(memberFlow, 'checkinhome')],
  public: [lookupPage(publicFlow, 'checkin-customer')],
  outside: [
    ...checkInSteps(publicFlow),
    ...checkInSteps(memberFlow),
    processPage(memberFlow, '/check-in/term-and-condition/check-in-process'),
  ],
};
