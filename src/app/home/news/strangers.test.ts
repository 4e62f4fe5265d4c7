/*
 * Exercises the news, weather and push services from within a member's session. The session
 * matters: without one there would be no token to send by mistake, and the tests would pass even
 * if a service forgot to leave it out.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../../testing/airline';
import { provideAnyPage, startSession } from '../../../testing/visitor';
import { NotificationService } from '../../api/notification.service';
import { WeatherService } from '../../api/weather.service';
import { provideCore } from '../../core/provide-core';
import { FeedNewsService } from './feed-news.service';

// Each of these third-party hosts refuses a request that carries the session's token.
useAirline();
// Providers come first, since `startSession` needs the configured injector.
beforeEach(async () => {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage()] });
  await startSession('member');
});

it('reads the news', async () => {
  const [first] = await firstValueFrom(TestBed.inject(FeedNewsService).getDetikRss());
  expect(first).toMatchObject({
    Title: 'Bali’s quiet beaches',
    Desc: 'Five coves that the tour buses haven’t found.',
  });
});

it('finds the weather where the device is', async () => {
  const weather = TestBed.inject(WeatherService);
  const { ip } = await firstValueFrom(weather.getIPclient());
  // Uses the address found by the previous request, so both weather calls have to work.
  expect((await firstValueFrom(weather.getCurrentWeatherFromIP(ip!))).location?.name).toBe('Jakarta');
});

// Walks through one subscription in order: unknown, subscribed, notified, and its notification
// deleted. Each step relies on what the one before has stored.
it('keeps what a browser subscribes to, each function opened by its own code', async () => {
  const push = TestBed.inject(NotificationService);
  const endpoint = 'https://push.test/1';
  const status = () => firstValueFrom(push.checkSubscriptionStatusOnServer({ endpoint }));
  const list = () => firstValueFrom(push.getAllNotificationWithLimit({ endpoint, limit: 5 }));
  // Null means that the endpoint isn't known yet, unlike a known one with its topics switched off.
  expect(await status()).toBeNull();

  const keys = { auth: 'a', p256dh: 'p' };
  await firstValueFrom(
    push.updateSubscriptionOnServer({ endpoint, keys, username: 'a@b.test', type: 2, state: true }),
  );
  // Subscribing with type 2 and a state of true switched on promotions and left the other two off.
  expect(await status()).toEqual({
    isBookPaymentSubs: false,
    isFlightOnBoardSubs: false,
    isPromotionsSubs: true,
  });

  // Subscribing has left one notification. Deleting it by its id empties the list, which also
  // proves that there was no second one.
  const [greeting] = await list();
  await firstValueFrom(push.deleteNotification({ endpoint, id: greeting!.id }));
  expect(await list()).toEqual([]);
});
