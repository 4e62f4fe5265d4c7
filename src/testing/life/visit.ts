import { createEnvironmentInjector, EnvironmentInjector, type Provider, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Overlays } from '../../app/core/overlays/overlays.service';
import { address } from '../itinerary-page';
import { signIn } from '../payment-step';
import type { Visitor } from '../visitor';

/** The app's toasts and the airline's refusals since the last `letIn`. */
const objections = { toasts: [] as string[], refusals: [] as string[] };

export const path = () => address().split('?')[0]!;
export const until = (condition: () => unknown) => vi.waitUntil(condition, { interval: 1 });

/** Starts the app as on another device. Every question is confirmed. */
export async function visit(who: Visitor): Promise<void> {
  TestBed.resetTestingModule();
  localStorage.clear();
  sessionStorage.clear();
  await signIn(who);
  const overlays = TestBed.inject(Overlays);
  vi.spyOn(overlays, 'toast').mockImplementation((text) => {
    objections.toasts.push(text);
    return Promise.resolve();
  });
  vi.spyOn(overlays, 'alert').mockResolvedValue('confirm');
  vi.spyOn(overlays, 'sheet').mockResolvedValue({ role: 'confirm' });
  vi.spyOn(overlays, 'cover').mockReturnValue(() => {});
}

/** Notes what the airline refuses, until `useAirline` ends the test. */
export function hearRefusals(): void {
  const send = globalThis.fetch;
  globalThis.fetch = async (request, init) => {
    const answer = await send(request, init);
    if (answer.status >= 400) {
      const { pathname } = new URL(request instanceof Request ? request.url : request, location.href);
      objections.refusals.push(`${pathname.split('/').at(-1)}: ${await answer.clone().text()}`);
    }
    return answer;
  };
}

/** Expects no toast and no refusal during `walk`: what a page offers must not be refused later. */
export async function letIn<Result>(door: string, walk: () => Promise<Result>): Promise<Result> {
  objections.toasts = [];
  objections.refusals = [];
  const result = await walk();
  expect([...objections.toasts, ...objections.refusals], `${door}: let in, and then refused`).toEqual([]);
  return result;
}

/** Tries one of several choices. A toast that says that it isn't available doesn't count as a refusal. */
export async function ask(wish: () => unknown): Promise<void> {
  const said = objections.toasts.length;
  await wish();
  objections.toasts.length = said;
}

/** Uses a page's stores without its screen, and destroys them. */
export async function on(
  page: Provider[],
  use: (get: <Store>(token: Type<Store>) => Store, injector: EnvironmentInjector) => Promise<unknown>,
): Promise<void> {
  const injector = createEnvironmentInjector(page, TestBed.inject(EnvironmentInjector));
  await use((token) => injector.get(token), injector).finally(() => injector.destroy());
}
