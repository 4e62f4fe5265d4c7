import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { Logger } from '../../core/log/logger';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { Device } from '../../platform/device';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { VALE_TREAT } from '../../travel/vale-treat';
import { injectCamera } from './camera';
import { injectLeaveScan } from './leave-scan';
import { ViewfinderComponent } from './viewfinder.component';

const log = new Logger('MyScanComponent');

/** Reads a merchant's code, once, and hands what it offers to the page that claims it. */
@Component({
  selector: 'app-my-scan',
  imports: [PageHeaderComponent, ViewfinderComponent],
  template: `
    <app-page-header pageTitle="Vale Treats" leave="close" (back)="close()" />
    @if (camera(); as camera) {
      <app-viewfinder [camera]="camera" (scanned)="goToValeTreats($event)" />
    }
  `,
  host: { class: 'screen' },
})
export class MyScanComponent {
  readonly #passes = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #life = inject(DestroyRef);
  readonly #leave = injectLeaveScan();

  protected readonly camera = signal<MediaStream | undefined>(undefined);

  constructor() {
    const { isPhone } = inject(Device);
    void injectCamera()().then((camera) => (isPhone ? this.camera.set(camera) : this.close()));
  }

  protected goToValeTreats(PerkPassId: string): void {
    this.camera.set(undefined);
    this.#passes
      .getClaimPerkPass({ Email: this.#credentials.credentials?.email ?? '', PerkPassId })
      .pipe(takeUntilDestroyed(this.#life))
      .subscribe({
        next: (valeTreats) => {
          this.#pageState.merge(VALE_TREAT, { valeTreats });
          void this.#navigation.navigateForward('/my-scan/claimvaletreat', { replaceUrl: true });
        },
        error: (failure: unknown) => log.error(failure),
      });
  }

  protected close(): void {
    this.camera.set(undefined);
    void this.#leave();
  }
}
