/*
 * Runs `PreloadWhenIdle` with Angular's own preloader on two small features, and notes which pages
 * it asks for. Two failures are built in, one before the first page and one among the pages, and
 * the queue has to get past both.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, RouterPreloader, withPreloading } from '@angular/router';
import { Overlays } from '../core/overlays/overlays.service';
import { mount } from '../core/routing/feature-routes';
import { I18nService } from '../core/texts/i18n.service';
import { PreloadWhenIdle } from './preload-when-idle';

@Component({ template: '' })
class Page {}

it("fetches the pages of every feature, and goes on after one that can't be had", async () => {
  const fetched: string[] = [];
  const cutOff = () => Promise.reject(new Error('cut off'));
  const page = (path: string, load: () => Promise<typeof Page> = () => Promise.resolve(Page)) => ({
    path,
    // Notes the path before loading, so `flights` counts although its load fails.
    loadComponent: () => (fetched.push(path), load()),
  });
  const feature = (...pages: ReturnType<typeof page>[]) => ({
    public: ['**'],
    load: () => Promise.resolve({ routes: { public: pages } }),
  });
  // The failing overlays skip the rest of the queue's opening steps, `I18nService.preload` among
  // them, so an empty object will do there.
  TestBed.configureTestingModule({
    providers: [
      { provide: Overlays, useValue: { preload: cutOff } },
      { provide: I18nService, useValue: {} },
      provideRouter(
        [
          { path: 'start', component: Page },
          ...mount([feature(page('search'), page('flights', cutOff)), feature(page('summary'))], 'public'),
        ],
        withPreloading(PreloadWhenIdle),
      ),
    ],
  });
  // Angular does this when an app is bootstrapped, which doesn't happen in a `TestBed`.
  TestBed.inject(RouterPreloader).setUpPreloading();
  await TestBed.inject(Router).navigateByUrl('/start');
  expect(fetched).toEqual([]);
  await vi.waitFor(() => expect(fetched.toSorted()).toEqual(['flights', 'search', 'summary']));
});
