/*
 * Visits addresses through a real router, then checks where each step back leads.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavigationService } from './navigation.service';

// Returning to an address drops the loop: a, b, a leaves only a, so back leads home. The login
// page is never returned to.
it.each([
  {
    visits: ['/valesport/a', '/valesport/b', '/valesport/c'],
    back: ['/valesport/b', '/valesport/a', '/home'],
  },
  { visits: ['/valesport/a', '/valesport/b', '/valesport/a'], back: ['/home'] },
  {
    visits: ['/valesport/a', '/valesport/b', '/valesport/a', '/valesport/c'],
    back: ['/valesport/a', '/home'],
  },
  { visits: ['/ValeSport/a', '/public/login', '/old'], back: ['/ValeSport/a'] },
  { visits: ['/public/login'], back: ['/home'] },
])('leads from $visits back to $back', async ({ visits, back }) => {
  // "/old" ends at "/valesport/new"; the wildcard accepts other addresses without a component.
  const routes = [
    { path: 'old', redirectTo: 'valesport/new' },
    { path: '**', children: [] },
  ];
  TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
  const navigation = TestBed.inject(NavigationService);
  navigation.initNavigationService();
  navigation.setHomeNavigation('/home');
  // Awaited one by one, since a new navigation would cancel one still running.
  for (const address of visits) await TestBed.inject(Router).navigateByUrl(address);

  for (const address of back) {
    await navigation.back();
    expect(navigation.getCurrentUrl()).toBe(address);
  }
});
