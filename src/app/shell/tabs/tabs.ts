import { InjectionToken } from '@angular/core';

/** What the two tab shells differ in: the tabs that their buttons open, by the first part of the address. */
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
