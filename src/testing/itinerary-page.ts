/*
 * Drives the public itinerary page in tests, from the address to clicks on its controls.
 * `useItineraryPage` shares one set of variables: `start` signs in and installs the recorders,
 * `enter` navigates and then creates the component, and the returned helpers read whatever the
 * last such call left. So `start` comes first, then `enter` or `open`, and the page helpers after
 * that.
 */
import { ApplicationRef, type ProviderToken } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { type Params, Router } from '@angular/router';
import type { DemoName } from '../../backend/demo/trips';
import { Overlays } from '../app/core/overlays/overlays.service';
import { PageStateService } from '../app/core/page-state/page-state.service';
import { PublicItineraryComponent } from '../app/itinerary/page/public-itinerary.component';
import { useAirline } from './airline';
import { signIn } from './payment-step';
import { watchToasts } from './toasts';
import { wordsOf } from './words';

export const address = () => TestBed.inject(Router).url;
export const pageState = () => TestBed.inject(PageStateService);
export const goTo = (path: string, queryParams: Params = {}) =>
  TestBed.inject(Router).navigate([path], { queryParams });

/** Waits until every request is answered or cancelled, and its effects have taken place. */
export async function settled(): Promise<void> {
  const app = TestBed.inject(ApplicationRef);
  // A lazy import can begin during the first wait and start new work once loaded, hence the second
  // wait for stability.
  await app.whenStable();
  await vi.dynamicImportSettled();
  await app.whenStable();
}

/** Tests the itinerary with the local airline. Only records toasts and sheets, and confirms each sheet. */
export function useItineraryPage() {
  const airline = useAirline();
  const codeOf = (name: DemoName) => airline().demo.booking(name).code;
  let said: () => string[];
  let opened: Record<string, unknown>[];
  let fixture: ComponentFixture<PublicItineraryComponent>;

  async function start(who: 'guest' | 'member' = 'guest'): Promise<void> {
    await signIn(who);
    said = watchToasts();
    opened = [];
    vi.spyOn(TestBed.inject(Overlays), 'sheet').mockImplementation((_opener, _screen, inputs, { signal }) => {
      // A sheet whose signal is already aborted isn't recorded, though it is still answered with
      // "confirm".
      if (!signal?.aborted) opened.push(inputs);
      return Promise.resolve({ role: 'confirm' });
    });
  }

  /** Opens the page without waiting for the airline. */
  async function enter(name: DemoName, query: Params = {}): Promise<void> {
    // The query is spread last, so a test can replace even `pnr`. The address is in place before
    // the component exists.
    await goTo('/public-itinerary', { pnr: codeOf(name), ...query });
    fixture = TestBed.createComponent(PublicItineraryComponent);
  }

  /** Opens the page, and resolves to the booking's code. */
  async function open(name: DemoName, query?: Params): Promise<string> {
    await enter(name, query);
    await fixture.whenStable();
    return codeOf(name);
  }

  const page = () => fixture.nativeElement as HTMLElement;
  // Matches part of the text, inside the page's own element, so controls of an overlay elsewhere
  // in the document aren't found.
  const controls = (words: string) =>
    [...page().querySelectorAll<HTMLElement>('button, ion-button')].filter((one) =>
      wordsOf(one).includes(words),
    );

  return {
    airline,
    codeOf,
    start,
    enter,
    open,
    page,
    controls,
    // Clicks the first match without waiting for the effects, and throws if there is none.
    tap: (words: string) => controls(words)[0]!.click(),
    toasts: () => said(),
    sheets: () => opened,
    provided: <Found>(token: ProviderToken<Found>) => fixture.debugElement.injector.get(token),
  };
}
