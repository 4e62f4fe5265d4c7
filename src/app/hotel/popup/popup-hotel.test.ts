/*
 * Tests the popup as its opener sees it, with a mock in place of `OpenSheet`, and the drawing of
 * stars. The facilities pass through the real `withGroups`, so its sorting and filtering are
 * tested along with the component.
 */
import { TestBed } from '@angular/core/testing';
import type { HotelDetailRecord } from 'contract/hotel';
import { show } from '../../../testing/show';
import { provideAnyPage } from '../../../testing/visitor';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { provideCore } from '../../core/provide-core';
import { I18nService } from '../../core/texts/i18n.service';
import { withGroups } from '../pieces/facility-groups';
import { HotelStarsComponent } from '../pieces/hotel-stars.component';
import { PopupHotelComponent } from './popup-hotel.component';

/**
 * Shared by all tests, hence cleared before each: a call from an earlier one could otherwise
 * satisfy an expectation.
 */
const close = vi.fn();

beforeEach(() => {
  close.mockClear();
  TestBed.configureTestingModule({
    providers: [provideCore(), provideAnyPage(), { provide: OpenSheet, useValue: { close } }],
  });
});

it('ticks the requests that were chosen in any case, and answers in its own words and order', async () => {
  const popup = await show(PopupHotelComponent, {
    Type: 'SP',
    SelectedSpecialRequest: ['early checkin', 'smoking room'],
  });
  await popup.tap('footer ion-button');
  // "Early Checkin" was given first but comes back second, in the order of `HotelSpecialRequest`.
  expect(close).toHaveBeenCalledWith('confirm', ['Smoking Room', 'Early Checkin']);
});

it('lists the facilities under their groups, in order and in the language of the app', async () => {
  const text = (name: string) => ({ en: name, id: `${name}-id` });
  // Group 7 isn't in the catalogue and the catalogue's group 3 isn't in the hotel, so neither
  // shows. Ids 10 and 2 tell sorting by number from sorting by text, which would put "10" first.
  const hotel = {
    facilityGroups: [10, 2, 7],
    facilities2: [
      { groupId: 10, name: text('Sauna') },
      { groupId: 2, name: text('Bar') },
    ],
  } as HotelDetailRecord;
  const catalogue = ['10', '2', '3'].map((id) => ({ id, name: text(`group ${id}`), iconUrl: '/sign' }));
  const i18n = TestBed.inject(I18nService);
  i18n.init('en-US', ['en-US', 'id-ID']);
  i18n.language = 'id-ID';
  const popup = await show(PopupHotelComponent, {
    Type: 'HOTEL_FACILITIES',
    DataHotel: withGroups(hotel, catalogue),
  });
  expect(popup.read('h2, li')).toEqual(['group 2-id', 'Bar-id', 'group 10-id', 'Sauna-id']);
});

// With 3.5, position 3 is reached and position 4 isn't, so three are drawn.
it.each([
  [3, 3],
  [3.5, 3],
  [0, 0],
])('draws a rating of %d with %i stars', async (starRating, drawn) => {
  expect((await show(HotelStarsComponent, { starRating })).all('.active')).toHaveLength(drawn);
});
