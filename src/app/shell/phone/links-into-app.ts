import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { StorageKeys } from '../../core/constants/storage-keys';
import { Logger } from '../../core/log/logger';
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
  /** Whether the link leaves the traveller where they are, and the home page acts on its mark. */
  stays?: true;
}

const targets: Record<LinkPath, Target> = {
  '/public/checkin-customer': { mark: StorageKeys.checkinDeeplink, stays: true },
  '/public/bookcustomer': { mark: StorageKeys.scheduleDeeplink, parameters: search },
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
  readonly #phone = inject(PhoneApp);

  follow(): Promise<void> {
    return this.#phone.onLink((link) => this.open(link));
  }

  open({ pathname, searchParams }: URL): void {
    const target = (targets as Record<string, Target | undefined>)[pathname];
    if (!target) return log.error('route doesnt match route', pathname);
    log.debug('Successfully matched route', pathname);
    if (target.mark) storedText(target.mark).set('true');
    if (target.stays) return;
    const queryParams: Params = {};
    for (const name of target.parameters ?? []) queryParams[name] = searchParams.get(name) ?? undefined;
    void this.#router.navigate([pathname], { queryParams, replaceUrl: !!target.parameters });
  }
}
