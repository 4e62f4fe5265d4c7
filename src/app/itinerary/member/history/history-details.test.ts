import { provideLocationMocks } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { wordsOf } from '../../../../testing/words';
import { provideCore } from '../../../core/provide-core';
import { I18nService } from '../../../core/texts/i18n.service';
import { routes } from '../member.routes';
import { HistoryDetails, type JourneyRecord } from './history-details';
import { nonstop, withChange } from './sample-journeys';

const history = '/members/activity/history';
let harness: RouterTestingHarness;

beforeEach(async () => {
  const pages = [
    { path: 'members', children: routes.members },
    { path: '**', children: [] },
  ];
  TestBed.configureTestingModule({
    providers: [provideCore(), provideRouter(pages), provideLocationMocks()],
  });
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  harness = await RouterTestingHarness.create();
});

const open = (journey?: JourneyRecord) => TestBed.inject(HistoryDetails).details(journey);
function all(selector: string) {
  harness.detectChanges();
  return [...(harness.routeNativeElement?.querySelectorAll<HTMLElement>(selector) ?? [])];
}

it('shows the passengers of a single flight at once, under the journey’s number', async () => {
  await open(nonstop);
  expect(all('[slot=end]').map(wordsOf)).toEqual(['CGK - DPS ZV 685']);
  expect(all('.badge').map((badge) => `${wordsOf(badge)}: ${badge.className}`)).toEqual([
    'CheckedIn: badge dark-green',
    'Boarded: badge light-green',
    'NoShow: badge red',
    'Default: badge grey',
    'Standby: badge amber',
  ]);
});

it('leads from the flights of a journey to the passengers of one, and lets the traveller back in', async () => {
  await open(withChange);
  all('.tile')[1]!.click();
  await vi.waitFor(() => expect(all('[slot=end]').map(wordsOf)).toEqual(['SUB - LOP ZV 642']));
  expect(all('.badge').map(wordsOf)).toEqual(['Boarded', 'NoShow']);

  await harness.navigateByUrl(`${history}/flights`);
  await vi.waitFor(() => expect(all('.tile').map(wordsOf)).toEqual(['CGK - SUB', 'SUB - LOP']));
  expect(TestBed.inject(Router).url).toBe(`${history}/flights`);
});

it('opens nothing for a journey without flights, and the list alone for a flight without passengers', async () => {
  await open(undefined);
  await open({ ...nonstop, segmentHistories: [] });
  expect(TestBed.inject(Router).url).toBe('/');
  await open({ ...nonstop, segmentHistories: [{ ...nonstop.segmentHistories[0]!, passenggers: [] }] });
  expect([all('[slot=end]').length, all('.tile').length]).toEqual([1, 0]);
});

it.each(['flights', 'passengers', 'ratingMember'])('goes home from %s without a hand-over', async (page) => {
  await harness.navigateByUrl(`${history}/${page}`);
  expect(TestBed.inject(Router).url).toBe('/members/book');
});
