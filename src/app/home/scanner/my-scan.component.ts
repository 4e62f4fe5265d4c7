/*
 * Takes a member from the camera to the claim page: `start` checks the session and asks for the
 * camera, the viewfinder reports the text it reads, and `goToValeTreats` exchanges it for an offer
 * that is passed on in the page state. Two signals decide what is shown: the viewfinder while
 * `camera` is set, else the obstacle with its retry, else the waiting sign. A retry runs `start`
 * again from the beginning.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { isRefusal } from '../../api/failures';
import { RoutePaths } from '../../core/constants/route-paths';
import { Logger } from '../../core/log/logger';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectLeaveToSearch } from '../../core/session/own-search';
import { CredentialsService } from '../../core/session/credentials.service';
import { Device } from '../../platform/device';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { WaitingComponent } from '../../shared/loader/waiting.component';
import { VALE_TREAT } from '../../travel/vale-treat';
import { injectCamera } from './camera';
import { ViewfinderComponent } from './viewfinder.component';

const log = new Logger('MyScanComponent');

/** The keys of the messages that tell why there is nothing to claim. */
const obstacles = {
  camera: { heading: 'scanner.camera', message: 'scanner.camera.advice' },
  code: { heading: 'scanner.code', message: 'scanner.code.advice' },
  connection: { heading: 'load.failed', message: 'load.failed.advice' },
};

/** Scans a merchant's code, and passes its offer to the page that claims it. */
@Component({
  selector: 'app-my-scan',
  imports: [IonContent, LoadFailedComponent, PageHeaderComponent, ViewfinderComponent, WaitingComponent],
  template: `
    <app-page-header pageTitle="Vale Treats" leave="close" (back)="close()" />
    @if (camera(); as camera) {
      <app-viewfinder [camera]="camera" (scanned)="goToValeTreats($event)" />
    } @else {
      <ion-content>
        <div class="page">
          @if (obstacle(); as obstacle) {
            <app-load-failed [heading]="obstacle.heading" [message]="obstacle.message" (retry)="start()" />
          } @else {
            <app-waiting />
          }
        </div>
      </ion-content>
    }
  `,
  host: { class: 'screen' },
})
export class MyScanComponent {
  readonly #passes = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #isPhone = inject(Device).isPhone;
  readonly #life = inject(DestroyRef);
  readonly #askForCamera = injectCamera();
  readonly #leave = injectLeaveToSearch();

  protected readonly camera = signal<MediaStream | undefined>(undefined);
  protected readonly obstacle = signal<(typeof obstacles)[keyof typeof obstacles] | undefined>(undefined);

  constructor() {
    // Not awaited: the waiting sign shows until one of the two signals is set.
    void this.start();
  }

  protected async start(): Promise<void> {
    // On a retry this brings back the waiting sign while the camera is requested.
    this.obstacle.set(undefined);
    // Only members have benefits to claim.
    if (this.#isPhone && !this.#credentials.isAuthenticated()) return this.#signIn();
    const camera = await this.#askForCamera();
    // In a browser `#askForCamera` has shown its notice and resolved to undefined, so the page
    // closes instead of offering a retry that can't succeed.
    if (!this.#isPhone) return this.close();
    this.camera.set(camera);
    // Undefined covers a refused permission as well as an error while the camera was prepared.
    if (!camera) this.obstacle.set(obstacles.camera);
  }

  protected goToValeTreats(PerkPassId: string): void {
    // Takes the viewfinder away, so that the waiting sign shows during the request.
    this.camera.set(undefined);
    this.#passes
      .getClaimPerkPass({ Email: this.#credentials.credentials?.email ?? '', PerkPassId })
      .pipe(takeUntilDestroyed(this.#life))
      .subscribe({
        next: (valeTreats) => {
          // Merged before the navigation, so that the offer is there when the claim page opens.
          this.#pageState.merge(VALE_TREAT, { valeTreats });
          void this.#navigation.navigateForward('/my-scan/claimvaletreat', { replaceUrl: true });
        },
        error: (failure: unknown) => {
          log.error(failure);
          // A refusal is put down to the code, any other failure to the connection. Retrying
          // either means scanning again, as the text isn't kept.
          this.obstacle.set(isRefusal(failure) ? obstacles.code : obstacles.connection);
        },
      });
  }

  #signIn(): void {
    const queryParams = { redirect: '/my-scan' };
    // The login takes this page's place in the history, and `redirect` names the page to return
    // to.
    void this.#navigation.navigateForward(RoutePaths.LOGIN_PATH, { queryParams, replaceUrl: true });
  }

  protected close(): void {
    // Takes the viewfinder away, which turns the camera off without waiting for the page to be
    // destroyed.
    this.camera.set(undefined);
    void this.#leave();
  }
}
