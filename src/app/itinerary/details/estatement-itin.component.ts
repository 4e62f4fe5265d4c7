/*
 * Lists passengers with their uploaded documents under folds, and opens a chosen document in a
 * sheet above the page. The list is read from the page state once, when the component is created.
 * A fold's state is bound both ways to `isChoose` of its passenger, so it is kept in the listed
 * objects and several folds can be open at the same time.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { RoutePaths } from '../../core/constants/route-paths';
import { injectSheets } from '../../core/overlays/sheets';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { FoldComponent } from '../../shared/fold.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { STATEMENT_HANDOVER } from './handovers';
import { ImageDocStatementComponent } from './image-doc-statement.component';

/** The health documents that were uploaded with a booking, passenger by passenger. */
@Component({
  selector: 'app-estatement-itin',
  imports: [FoldComponent, IconComponent, IonContent, PageHeaderComponent],
  template: `
    <app-page-header
      pageTitle="e-Statement Letter"
      [trail]="[{ name: 'Your Travel Information', isActive: true }]"
      (back)="back()"
    />
    <ion-content>
      <div class="page">
        <h2>Flight Data Requirements</h2>
        @for (passenger of datapaxFile; track passenger) {
          <app-fold class="card" [(isOpen)]="passenger.isChoose">
            <span slot="row" class="tile">
              <span class="pic"><app-icon name="person-outline" /></span>
              <b translate="no">{{ passenger.paxName }}</b>
            </span>
            @for (document of passenger.docFlight; track document) {
              <button type="button" class="document row" (click)="viewDoc(document.docUrl)">
                <span class="grow">{{ document.docName }}</span>&ngsp;
                <span class="link">View</span>
              </button>
            }
          </app-fold>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .document {
      width: 100%;
    }
    .grow {
      overflow-wrap: anywhere;
    }
  `,
})
export class EstatementItinComponent {
  readonly #sheets = injectSheets();

  /**
   * The route's guard lets nobody in without this hand-over, so it can't be missing here. Another
   * route to this page would need the same guard.
   */
  protected readonly datapaxFile = inject(PageStateService).read(STATEMENT_HANDOVER)!;
  protected readonly back = injectWayBack(RoutePaths.HOME_PUBLIC_PATH);

  /**
   * The template asks for this icon as `person-outline`, the same name in kebab case.
   */
  constructor() {
    addIcons({ personOutline });
  }

  /** The address isn't logged, since anybody who has it can read the document. */
  protected viewDoc(imageUrl: string | undefined): void {
    // A document may have no address. The sheet opens even then, but shows no picture. A tap
    // beside the sheet doesn't close it.
    void this.#sheets.open(ImageDocStatementComponent, { imageUrl }, { backdropDismiss: false });
  }
}
