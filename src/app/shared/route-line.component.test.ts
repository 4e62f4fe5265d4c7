/*
 * Renders a flight's line and reads its texts, for the mark of a later day and for what browsers
 * may translate.
 */
import { TestBed } from '@angular/core/testing';
import { show } from '../../testing/show';
import { provideCore } from '../core/provide-core';
import { I18nService } from '../core/texts/i18n.service';
import { RouteLineComponent } from './route-line.component';

// The calendar day counts, not the duration: 00:40 is under three hours after 21:50, yet is marked
// "+1".
it.each([
  ['en-US', '2027-03-01T23:55:00', '23:55DPS'],
  ['en-US', '2027-03-02T00:40:00', '00:40+1 day DPS'],
  ['id-ID', '2027-03-02T00:40:00', '00:40+1 hari DPS'],
])('marks an arrival on a later day: in %s at %s', async (language, arrival, words) => {
  TestBed.configureTestingModule({ providers: [provideCore()] });
  TestBed.inject(I18nService).init(language, [language]);
  const flight = { from: 'CGK', to: 'DPS', departure: '2027-03-01T21:50:00', arrival };
  const { read } = await show(RouteLineComponent, flight);
  // Leaves out the wrappers, so that just the two ends remain.
  expect(read('div:not(.way, .line)')).toEqual(['21:50CGK', words]);
});

it('keeps browsers from translating a flight number, but not words', async () => {
  TestBed.configureTestingModule({ providers: [provideCore()] });
  const { read } = await show(RouteLineComponent, {
    from: 'CGK',
    to: 'DPS',
    above: '1h 50m',
    below: 'ZV 106',
  });
  // "ZV 106" is missing here because its element carries `translate="no"`.
  expect(read('small:not([translate=no])')).toEqual(['1h 50m']);
});
