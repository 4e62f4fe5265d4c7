/*
 * Puts the full choice of destinations on the page, with the tabs that narrow it down. The lists
 * and the chosen tab live in the store provided by the page, not here, so this view and the page
 * follow the same `curTab`. Nothing is requested from here.
 */
import { Component, inject } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import cameraOutline from 'ionicons/svg/camera-outline.svg' with { loader: 'text' };
import { Overlays } from '../../core/overlays/overlays.service';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { DestinationListsComponent } from './destination-lists.component';
import { destinationTabs, HomeQuickbookStore } from './home-quickbook.store';

/** Every place that can be reached from the origin: at home, abroad, or both. */
@Component({
  selector: 'app-all-destinations',
  imports: [DestinationListsComponent, IconComponent, IonSelect, IonSelectOption, TranslatePipe],
  templateUrl: './all-destinations.component.html',
  styleUrl: './all-destinations.component.css',
  host: { class: 'stack' },
})
export class AllDestinationsComponent {
  readonly #overlays = inject(Overlays);
  protected readonly store = inject(HomeQuickbookStore);
  protected readonly tabs = destinationTabs;

  constructor() {
    addIcons({ cameraOutline });
  }

  protected comingSoon(): void {
    // Nobody waits for the toast, so `void` marks its promise as deliberately left alone.
    void this.#overlays.toast('This feature will be coming soon', { color: 'dark', position: 'top' });
  }
}
