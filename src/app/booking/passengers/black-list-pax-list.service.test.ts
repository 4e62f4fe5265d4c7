/*
 * Checks the black list against two made-up entries: both names must stand in the same entry, in
 * either order and any case, and are taken as plain text.
 */
import { TestBed } from '@angular/core/testing';
import { APP_CONFIG, appConfig } from '../../core/config/config';
import { BlackListPaxListService } from './black-list-pax-list.service';

it.each([
  ['alpha beta', 'GAMMA', true],
  ['Gamma', 'Beta', true],
  ['a', 'g', true],
  ['Alpha Be ta', 'Gamma', false],
  ['', 'Gamma', false],
  ['Alpha', 'Zulu', false],
  ['.*', 'Gamma', false],
])('"%s" "%s" is on the list: %s', (first, last, isListed) => {
  const passengerBlackList = ['AlphaBeta|Gamma', 'Zulu|Kilo'];
  // Must precede `inject`: the service copies the list when it is created.
  TestBed.overrideProvider(APP_CONFIG, { useValue: { ...appConfig, passengerBlackList } });
  expect(TestBed.inject(BlackListPaxListService).isBlackListed(first, last)).toBe(isListed);
});
