/*
 * Lists the occasions and is the place where a passenger's surprises are kept or given up. A tap
 * stores the occasion and opens its items, and the flow comes back here after each one, so several
 * can be collected. Both ways out lead to the same page, but only "Confirm" publishes an update.
 */
import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { SurpriseEvent } from 'contract/addons';
import { LoadFailedComponent } from '../../../../shared/empty/load-failed.component';
import { SkeletonComponent } from '../../../../shared/loader/skeleton.component';
import { PictureComponent } from '../../../../shared/picture.component';
import type { AddOnStepEvent } from '../../frame/steps/step-host';
import { StepPageComponent } from '../../frame/steps/step-page.component';
import { injectEvents, SurpriseSteps } from './surprise-steps.store';

/** The occasions. "Confirm" keeps the surprises that were saved for them; going back drops them. */
@Component({
  selector: 'app-wondera-theme',
  imports: [
    IonButton,
    IonFooter,
    LoadFailedComponent,
    PictureComponent,
    SkeletonComponent,
    StepPageComponent,
  ],
  template: `
    <app-step-page pageTitle="Wondera" (back)="handleBackButton()">
      @if (events.hasValue()) {
        <div class="fields pairs">
          @for (event of events.value(); track event.id) {
            <button type="button" class="card" (click)="goToDetailEvent(event)">
              <app-picture cover alt="" [path]="event.urlImage" [width]="320" [height]="220" />
              <b>{{ event.name }}</b>
            </button>
          }
        </div>
      } @else if (events.error()) {
        <app-load-failed (retry)="events.reload()" />
      } @else {
        <app-skeleton kind="ONE_LIST" />
      }
      <ion-footer>
        <div class="foot">
          <ion-button expand="block" [disabled]="!hasSurprise" (click)="saveSurprise()">Confirm</ion-button>
        </div>
      </ion-footer>
    </app-step-page>
  `,
  styleUrl: './boxes.css',
  host: { class: 'screen' },
})
export class WonderaTheme {
  protected readonly steps = inject(SurpriseSteps);
  readonly backButton = output<AddOnStepEvent>();

  protected readonly events = injectEvents();
  /**
   * Read once, which is enough because this step is created anew on each return from the items.
   * The button is thus enabled after the first save.
   */
  protected readonly hasSurprise = this.steps.paxChoosen().surpriseSsrs.length > 0;

  protected goToDetailEvent(event: SurpriseEvent): void {
    // Must come before the event goes out: the item page reads the occasion at construction and
    // can't do without it.
    this.steps.event.set(event);
    this.backButton.emit({ type: 'FORWARD', from: 'LIST' });
  }

  protected saveSurprise(): void {
    // The surprises are already on the passenger, so this only announces the segment that contains
    // them.
    this.steps.report('add');
    this.backButton.emit({ type: 'BACK', from: 'LIST' });
  }

  protected handleBackButton(): void {
    // Drops the unsold surprises of all occasions, not just the last. The passenger step lets only
    // passengers without surprises come here, so these were all saved since then and none has been
    // published.
    this.steps.drop();
    this.backButton.emit({ type: 'BACK', from: 'LIST' });
  }
}
