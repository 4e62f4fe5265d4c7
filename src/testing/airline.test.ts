/*
 * Sends requests through Angular's HTTP client to the local airline, and checks that answers,
 * injected faults and the chosen day reach the caller. Each test in the group configures its own
 * test bed and gets its own airline. The sheet's test stands outside the group, as it needs no
 * airline, only Ionic's modals.
 */
import { HttpClient, provideHttpClient } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { firstValueFrom } from 'rxjs';
import { provideCore } from '../app/core/provide-core';
import { useAirline } from './airline';
import { startSession } from './visitor';

// Tests the set-up itself: if it fails, half of the app's tests fail, too, with less helpful messages.

describe('The airline in the process of the test', () => {
  // A function, not the airline itself: the airline is created before each test, so it can only be
  // read inside one.
  const airline = useAirline({ now: '2031-05-05T03:00:00Z' });

  it('answers the app, and fails on request', async () => {
    TestBed.configureTestingModule({ providers: [provideHttpClient()] });
    // Nothing is sent yet. Each subscription sends the request anew, so the same observable
    // succeeds here and fails once the fault is added.
    const stations = TestBed.inject(HttpClient).get('/api/booking/GetOriginRoute');
    expect(await firstValueFrom(stations)).toContainEqual(expect.objectContaining({ code: 'CGK' }));

    airline().faults.add({ path: 'GetOriginRoute', status: 503 });
    await expect(firstValueFrom(stations)).rejects.toMatchObject({ status: 503 });
  });

  it('lets a call take effect and loses its answer', async () => {
    TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
    await startSession('guest');
    const { config, mailbox } = airline().world;
    const request = { Email: config.loginTestUser, Source: config.source };
    airline().faults.add({ path: 'reset-password', losesAnswer: true });

    const asked = TestBed.inject(HttpClient).post('/api/v2.0/account/reset-password', request);
    // Status 0 is what `HttpClient` reports when no response arrives at all.
    await expect(firstValueFrom(asked)).rejects.toMatchObject({ status: 0 });
    // The mail proves that the airline carried out the request although the caller saw a failure.
    expect(mailbox.mails).toHaveLength(1);
  });

  it('opens on the day that the test names, with its demo bookings dated from there', () => {
    const { world, demo } = airline();
    const { made } = world.reservations.find(demo.booking('held').code);
    // Both times are in UTC, so the machine's time zone doesn't matter. Day and hour must match;
    // the minutes are left open.
    expect(new Date(made).toISOString()).toMatch(/^2031-05-05T03/);
  });
});

@Component({ imports: [IonButton], template: '<ion-button (click)="sheets.dismiss(1)">One</ion-button>' })
class Choice {
  readonly sheets = inject(ModalController);
}

it('opens a sheet and gets its reply', async () => {
  const sheet = await TestBed.inject(ModalController).create({ component: Choice });
  await sheet.present();
  // Ionic puts the sheet into the document, outside any fixture, so the button is looked up there,
  // once `present` has shown it.
  document.querySelector<HTMLElement>('ion-modal ion-button')!.click();
  expect(await sheet.onDidDismiss()).toMatchObject({ data: 1 });
});
