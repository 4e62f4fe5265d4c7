/*
 * Checks when a wrapped button lets a press through, and when it blames the traveller for a
 * missing tick. `Terms` links the two sides: `accepts` decides whether the wrapper refuses, and
 * the wrapper's `wasTried` tells the box to show its error.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { show } from '../../../testing/show';
import { RefusedDirective } from './refused.directive';
import { TickBoxComponent } from './tick-box.component';

@Component({
  imports: [RefusedDirective, TickBoxComponent],
  template: `
    <app-tick-box [isTicked]="accepts()" [isMissed]="refusal.wasTried()" (ticked)="accepts.set($event)" />
    <div #refusal="refusal" [appRefused]="!accepts()"><button (click)="go()">Next</button></div>
  `,
})
class Terms {
  readonly accepts = signal(false);
  readonly go = vi.fn();
}

// Nothing settles between the tick and the click, so the wrapper's input is still out of date when
// the press arrives. Without its own `app.tick()`, the press would be refused.
it('lets through a press that follows the last tick at once', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const { fixture, all } = await show(Terms);
  const { accepts, go } = fixture.componentInstance;
  accepts.set(true);
  all('button')[0]!.click();
  expect(go).toHaveBeenCalledOnce();
});

// `wasTried` becomes true with the first press, and false again when the tick changes
// `appRefused`. Taking the tick back changes `appRefused` once more, which also yields false, so
// the error stays away until another press.
it('blames nobody again whose acceptance was taken back after they had gone on', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const { fixture, read, settle, tap } = await show(Terms);
  const { accepts, go } = fixture.componentInstance;
  const fault = () => read('.error');
  expect(fault()).toEqual(['']);
  await tap('button');
  expect(fault()).toEqual(['Please accept term and condition']);
  expect(go).not.toHaveBeenCalled();

  accepts.set(true);
  await settle();
  await tap('button');
  expect(go).toHaveBeenCalledOnce();
  accepts.set(false);
  await settle();
  expect(fault()).toEqual(['']);
});
