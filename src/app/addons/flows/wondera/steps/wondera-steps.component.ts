/*
 * Shows one of four steps at a time and moves between them by the events they emit. Each event
 * names its step and direction, and the tables below give the next page. The steps come and go,
 * but the one `SurpriseSteps` provided here stays and carries the choices across.
 */
import { Component, inject } from '@angular/core';
import { basicTable, injectStepHost } from '../../frame/steps/step-host';
import { SurpriseSteps } from './surprise-steps.store';
import { WonderaList } from './wondera-list.component';
import { SupprisePaxComponent } from './wondera-pax.component';
import { WonderaSegmentComponent } from './wondera-segment.component';
import { WonderaTheme } from './wondera-theme.component';

/** Surprises one passenger and one item at a time. The hubs show the one-screen flow instead. */
@Component({
  selector: 'app-wondera-steps',
  imports: [SupprisePaxComponent, WonderaList, WonderaSegmentComponent, WonderaTheme],
  providers: [SurpriseSteps],
  template: `
    @switch (steps.page()) {
      @case ('SEGMENT') {
        <app-wonerda-segment (backButton)="steps.handleBackButton($event)" />
      }
      @case ('PAX') {
        <app-wondera-pax (backButton)="steps.handleBackButton($event)" />
      }
      @case ('LIST') {
        <app-wondera-theme (backButton)="steps.handleBackButton($event)" />
      }
      @case ('LISTDETAIL') {
        <app-wondera-list-detail (backButton)="steps.handleBackButton($event)" />
      }
    }
  `,
  host: { class: 'screen' },
})
export class WonderaStepsComponent {
  readonly #segmentCount = inject(SurpriseSteps).segments.length;
  readonly #basic = basicTable('LIST', this.#segmentCount);

  /**
   * A single segment needs no choice: `SurpriseSteps` starts with the first one, so the flow
   * begins at the passengers. The item page is added after the spread, between "LIST" and itself
   * in both directions.
   */
  protected readonly steps = injectStepHost<'SEGMENT' | 'PAX' | 'LIST' | 'LISTDETAIL'>(
    this.#segmentCount > 1 ? 'SEGMENT' : 'PAX',
    {
      FORWARD: { ...this.#basic.FORWARD, LIST: 'LISTDETAIL' },
      BACK: { ...this.#basic.BACK, LISTDETAIL: 'LIST' },
    },
  );
}
