import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { StorageKeys } from '../../core/constants/storage-keys';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { InnerPages } from '../../core/routing/inner-pages';
import { fromOutside } from '../../core/routing/stays-while';
import { pathOf } from '../../core/routing/true-history';
import { CredentialsService } from '../../core/session/credentials.service';
import { firstLoad } from '../../core/session/session-storage';
import { storedText } from '../../core/storage/stored';
import { PhoneApp } from '../../platform/phone-app';
import type { LinkPath } from './link-paths';

const log = new Logger('App');

/** The flight search that a link can carry. */
const search = 'promoCode startDate endDate from to trip paxAdt paxChd paxInf source'.split(' ');

/** What a link opens: the parameters that go along, and the mark by which the page knows that a link opened it. */
interface Target {
  parameters?: readonly string[];
  mark?: string;
  /** The address of the same page for members. */
  members?: string;
}

const targets: Record<LinkPath, Target> = {
  '/public/checkin-customer': { members: '/members/checkinhome' },
  '/public/bookcustomer': {
    members: '/members/book',
    mark: StorageKeys.scheduleDeeplink,
    parameters: search,
  },
  '/valeapplink': { mark: StorageKeys.valeScheduleDeeplink, parameters: [...search, 'type'] },
  '/inbox/inbox-detail': { parameters: ['id'] },
  '/promobnv': {},
  '/reset-password/confirmation': { parameters: ['userId', 'token'] },
  '/activation': { parameters: ['userId', 'token'] },
};

const targetOf = (pathname: string) => (targets as Record<string, Target | undefined>)[pathname];

/** Opens the pages that links in mails, messages and other apps lead to. */
@Injectable({ providedIn: 'root' })
export class LinksIntoApp {
  readonly #router = inject(Router);
  readonly #innerPages = inject(InnerPages);
  readonly #phone = inject(PhoneApp);
  readonly #overlays = inject(Overlays);
  readonly #credentials = inject(CredentialsService);

  follow(): Promise<void> {
    return this.#phone.onLink((link) => this.open(link));
  }

  open({ pathname, searchParams }: URL): void {
    const target = targetOf(pathname);
    if (!target) return log.error('route doesnt match route', pathname);
    log.debug('Successfully matched route', pathname);
    if (target.mark) storedText(target.mark).set('true');
    const queryParams: Params = {};
    for (const name of target.parameters ?? []) queryParams[name] = searchParams.get(name) ?? undefined;
    void this.arrive(pathname, queryParams);
  }

  /**
   * Opens a page of the app, unless the current one refuses to be left (see `staysWhile`). The current page
   * stays in the history for "back", since it may belong to a purchase.
   */
  async arrive(pathname: string, queryParams: Params = {}): Promise<void> {
    const { open } = this.#overlays;
    // Skips the welcome page, also on the first visit.
    firstLoad.set('true');
    const path = (this.#credentials.isAuthenticated() && targetOf(pathname)?.members) || pathname;
    const address = this.#router.createUrlTree([path], { queryParams });
    if (pathOf(this.#router.url) === path) await this.#uncoverPage();
    const isThere = this.#router.serializeUrl(address) === this.#router.url;
    if (isThere || (await this.#router.navigateByUrl(address, { info: fromOutside })))
      void this.#overlays.closeAll(open);
  }

  /** Closes what is open over the page, such as the More menu, which would hide what the link opens. */
  async #uncoverPage(): Promise<void> {
    await this.#overlays.closeAll();
    while (this.#innerPages.back())
      // The router handles the step a moment later, and would drop a newer navigation for it.
      await new Promise((resolve) => addEventListener('popstate', () => setTimeout(resolve), { once: true }));
  }
}
