import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from './overlays.service';

@Component({ template: 'Passengers' })
class Sheet {}

describe('A sheet', () => {
  const sheets = () => document.querySelectorAll('ion-modal').length;

  it('opens once for a double tap, and closes when the traveller goes back in the browser', async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const overlays = TestBed.inject(Overlays);
    const closed = Promise.all([overlays.sheet(Sheet), overlays.sheet(Sheet)]);
    await vi.waitUntil(() => document.querySelector('ion-modal:not(.overlay-hidden)'));
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(sheets()).toBe(1);

    dispatchEvent(new PopStateEvent('popstate'));
    await closed;
    expect(sheets()).toBe(0);
  });
});
