import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { type Feature, mount } from './feature-routes';

@Component({ template: '' })
class Page {}

it.each([
  { address: '/trip?code=A', fetched: ['trip'], url: '/trip?code=A' },
  { address: '/trip/seat', fetched: ['seats'], url: '/trip/seat' },
  { address: '/trip/seat/map', fetched: ['seats'], url: '/trip/seat/map' },
  { address: '/trip/seat/gone', fetched: ['seats'], url: '/home' },
  { address: '/trip/seatbelt', fetched: [], url: '/home' },
])('$address fetches the routes of $fetched', async ({ address, ...expected }) => {
  const fetched: string[] = [];
  const feature = (name: string, claims: string, ...paths: string[]): Feature => ({
    outside: [claims],
    load: () => {
      fetched.push(name);
      const routes = { outside: paths.map((path) => ({ path, component: Page })) };
      return Promise.resolve({ routes });
    },
  });
  const features = [
    feature('trip', 'trip', 'trip'),
    feature('seats', 'trip/seat/**', 'trip/seat', 'trip/seat/map'),
  ];
  const rest = [
    { path: 'home', component: Page },
    { path: '**', redirectTo: '/home' },
  ];
  TestBed.configureTestingModule({ providers: [provideRouter([...mount(features, 'outside'), ...rest])] });
  const router = TestBed.inject(Router);
  await router.navigateByUrl(address);
  expect({ fetched, url: router.url }).toEqual(expected);
});
