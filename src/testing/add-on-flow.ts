/*
 * Sets up tests of add-on flows without a real hub around them. A test calls `standInHub` first,
 * since it configures the test bed that the other helpers inject from; it may then turn the guest
 * into a member, and shows a screen last. What the flow did is read from the recorded ends and
 * events and from the spies on the overlays.
 */
import { Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { SampleAddOns } from '../app/addons/flows/frame/sample-add-ons';
import { CurrencyService } from '../app/core/money/currency.service';
import { OpenSheet } from '../app/core/overlays/open-sheet';
import { Overlays } from '../app/core/overlays/overlays.service';
import { type AddOnUpdateEvent, PageStateService } from '../app/core/page-state/page-state.service';
import { provideCore } from '../app/core/provide-core';
import { CredentialsService } from '../app/core/session/credentials.service';
import { startSession } from './visitor';
import { wordsOf } from './words';

/** Replaces a guest's hub: records what a flow reports and how it ends, and confirms every question. */
export async function standInHub() {
  // A flow that closes without a result adds `undefined`, so the length still tells how often it
  // closed.
  const ends: (string | undefined)[] = [];
  const sheet: OpenSheet = { close: (end) => ends.push(end) };
  TestBed.configureTestingModule({
    providers: [provideCore(), provideRouter([]), { provide: OpenSheet, useValue: sheet }],
  });
  TestBed.inject(CurrencyService).init('IDR', ['IDR', 'USD']);
  await startSession('guest');
  const events: AddOnUpdateEvent[] = [];
  // Subscribes before a screen can exist, so that a flow's first report is recorded too.
  TestBed.inject(PageStateService).onDataChange$.subscribe((event) => events.push(event));
  const overlays = TestBed.inject(Overlays);
  vi.spyOn(overlays, 'cover').mockReturnValue(() => {});
  return {
    sample: TestBed.inject(SampleAddOns),
    ends,
    events,
    alert: vi.spyOn(overlays, 'alert').mockResolvedValue('confirm'),
    toast: vi.spyOn(overlays, 'toast').mockResolvedValue(),
  };
}

/** Makes the guest's session that of a member of this name. */
export function signInAs(full_name: string): void {
  const session = TestBed.inject(CredentialsService);
  // Needs the guest session that `standInHub` starts: all but the name is copied from it.
  session.setCredentials({ ...session.credentialsb2c!, full_name });
  session.setCredentialsB2c();
}

/** The screen to show where a test walks through routed pages. */
@Component({ selector: 'app-pages', imports: [IonRouterOutlet], template: '<ion-router-outlet />' })
export class Pages {}

/** Shows a screen, whose controls are found by their text. `tap` and `tick` wait until theirs is enabled. */
export function showScreen(screen: Type<unknown>) {
  const fixture = TestBed.createComponent(screen);
  // Queries afresh on each call, because a render may replace elements. Sees only what lies inside
  // the screen's own element.
  const all = (selector: string) => [
    ...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector),
  ];
  const find = (selector: string, words = '') =>
    vi.waitFor(() => {
      // The first match in document order wins, and part of the text is enough: "Add" also finds
      // "Add meal". Without words, the first enabled element is taken.
      const found = all(selector).find(
        (one) => !(one as HTMLButtonElement).disabled && wordsOf(one).includes(words),
      );
      // The throw makes `waitFor` try again until its time is up. The list includes disabled
      // controls: `No "Pay" in button: Back | Pay` means that the button is there but disabled.
      if (!found) throw new Error(`No "${words}" in ${selector}: ${all(selector).map(wordsOf).join(' | ')}`);
      return found;
    });
  const settle = async () => {
    // Lets promise callbacks that the event has queued run first, so that the work they start is
    // there for `whenStable` to wait for.
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  return {
    find,
    /** Returns a service that the screen provides. */
    get: <Provided>(token: Type<Provided>) => fixture.debugElement.injector.get(token),
    destroy: () => fixture.destroy(),
    texts: (selector: string) => all(selector).map(wordsOf),
    async tap(words: string, selector = 'button, ion-button') {
      (await find(selector, words)).click();
      await settle();
    },
    async tick(words: string, checked = true) {
      // Sends Ionic's event itself instead of a click, so the handler gets exactly `checked`,
      // whatever the box showed before. The event doesn't bubble: only a listener on the checkbox
      // hears it.
      (await find('ion-checkbox', words)).dispatchEvent(
        new CustomEvent('ionChange', { detail: { checked } }),
      );
      await settle();
    },
  };
}
