/*
 * Starts the check-in of the chosen passengers when the page is created, and leaves the outcome to
 * its store, which reads the selection from the page state during its own construction.
 */
import { Component, inject, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { WaitingComponent } from '../../shared/loader/waiting.component';
import { CheckInProcessStore } from './check-in-process.store';

/** Waits for the airline, and tells how check-in has ended. */
@Component({
  selector: 'app-flight-check-in-process',
  imports: [EmptyStateComponent, IonButton, IonContent, LoadFailedComponent, TranslatePipe, WaitingComponent],
  templateUrl: './check-in-process.component.html',
  styles: '.page { align-content: center; min-height: 100% }',
  providers: [CheckInProcessStore],
})
export class CheckInProcessComponent implements OnInit {
  protected readonly store = inject(CheckInProcessStore);

  /**
   * Runs once for each instance, unlike Ionic's enter hooks, so coming back to a kept page sends
   * no check-in twice. Nothing waits for the promise, as progress shows in the store's signals.
   */
  ngOnInit(): void {
    void this.store.start();
  }
}
