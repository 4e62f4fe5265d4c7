import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { StorageKeys } from '../../core/constants/storage-keys';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { InnerPages } from '../../core/routing/inner-pages';
import { OutsideLink } from '../../core/outside-link';
import { pathOf } from '../../core/path-of';
import { CredentialsService } from '../../core/session/credentials.service';
import { storedText } from '../../core/storage/stored';
import { PhoneApp } from '../../platform/phone-app';
import type { LinkPath } from './link-paths';

const log = new Logger('App');

/** The flight search that a link can carry. */
const search = 'promoCode startDate endDate from to trip paxAdt paxChd paxInf source'.split(' ');

/** What a link opens: the parameters that go along, and the mark by which the page knows that a link opened it. */
interface Target {
  parameters?: Iterable<string>;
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

/** Opens the pages that links in mails, messages and other apps lead to. */
@Injectable({ providedIn: 'root' })
export class LinksIntoApp {
  readonly #router = inject(Router);
  readonly #innerPages = inject(InnerPages);
  readonly #phone = inject(PhoneApp);
  readonly #overlays = inject(Overlays);
  readonly #credentials = inject(CredentialsService);

  follow(): Promise<void> {
    return this.#phone.onLink((link) => {
      if (!(link.pathname in targets)) return log.error('route doesnt match route', link.pathname);
      log.debug('Successfully matched route', link.pathname);
      void this.open(link);
    });
  }

  /**
   * Opens a page of the app, unless the current one refuses to be left (see `staysWhile`). The current page
   * stays in the history for "back", since it may belong to a purchase.
   */
  async open({ pathname, searchParams }: URL): Promise<void> {
    const { open } = this.#overlays;
    // Push messages open other pages, too, which get the whole query.
    const others: Target = { parameters: searchParams.keys() };
    const { parameters = [], members = pathname, mark } = targets[pathname as LinkPath] ?? others;
    const queryParams: Params = {};
    for (const name of parameters) queryParams[name] = searchParams.get(name) ?? undefined;
    if (mark) storedText(mark).set('true');

    const at = (path: string) => this.#router.createUrlTree([path], { queryParams }).toString();
    const address = at(this.#credentials.isAuthenticated() ? members : pathname);
    const info = new OutsideLink(at(pathname), mark);
    if (pathOf(this.#router.url) === pathOf(address)) await this.#uncoverPage();
    const isThere = this.#router.url === address;
    if (isThere || (await this.#router.navigateByUrl(address, { info }))) void this.#overlays.closeAll(open);
  }

  /** Closes what is open over the page, such as the More menu, which would hide what the link opens. */
  async #uncoverPage(): Promise<void> {
    await this.#overlays.closeAll();
    while (this.#innerPages.back())
      // The router handles the step a moment later, and would drop a newer navigation for it.
      await new Promise((resolve) => addEventListener('popstate', () => setTimeout(resolve), { once: true }));
  }
}
