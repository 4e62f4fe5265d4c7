import { InjectionToken } from '@angular/core';

/** The tabs that a shell's buttons open, by the part of the address that follows the shell's. */
export interface Tabs {
  home: string;
  activity: string;
  checkin: string;
  account: string;
}

export const memberTabs: Tabs = {
  home: 'book',
  activity: 'activity',
  checkin: 'checkinhome',
  account: 'account',
};

export const publicTabs: Tabs = {
  home: 'bookcustomer',
  activity: 'mybookingcustomertab',
  checkin: 'checkin-customer',
  account: 'login',
};

export const TABS = new InjectionToken<Tabs>('tabs');
