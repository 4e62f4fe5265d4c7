/*
 * Renders the menu of services and taps its tiles one after the other, with the sheet and the
 * alerts replaced by mocks. Ten of the twelve tiles must close the sheet with their service, the
 * other two must open an alert.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { show } from '../../../testing/show';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { Overlays } from '../../core/overlays/overlays.service';
import { HomeModalComponent } from './home-modal.component';

it('answers with the service of a tile, and stays open for the two that are still to come', async () => {
  const close = vi.fn<OpenSheet['close']>();
  const alert = vi.fn<Overlays['alert']>();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: OpenSheet, useValue: { close } },
      { provide: Overlays, useValue: { alert } },
    ],
  });
  const menu = await show(HomeModalComponent, { Data: { type: 'HOMEB2C' } });
  // No title is passed, so `getTitle` falls back to 'Close'.
  expect(menu.read('h1')).toEqual(['Close']);
  for (const tile of menu.all('app-tile-grid button')) tile.click();

  const services = 'flight checkin dineshop entertainment tokopedia tracking cargo manage valers voucher';
  // The order counts too: the first call has to be `['confirm', { choose: 'flight' }]`. The mocked
  // `close` leaves the menu in place for the next tap.
  expect(close.mock.calls).toEqual(services.split(' ').map((choose) => ['confirm', { choose }]));
  expect(alert.mock.calls.map(([{ header }]) => header)).toEqual([
    'page.homepage.menu.hotel.alert.header',
    'page.homepage.menu.others.alert.header',
  ]);
});
