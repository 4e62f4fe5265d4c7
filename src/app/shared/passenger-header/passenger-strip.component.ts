import {
  Component,
  type ElementRef,
  input,
  type OnChanges,
  output,
  type SimpleChanges,
  viewChildren,
} from '@angular/core';
import { IonRippleEffect } from '@ionic/angular/ion-ripple-effect';
import { TranslatePipe } from '@ngx-translate/core';
import closeCircle from 'ionicons/svg/close-circle.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../icon/icon.component';
import { keepCode } from '../keep-code';
import { PictureComponent } from '../picture.component';
import { PriceComponent } from '../price.component';

export interface PassengerTab {
  name: string;
  /** What is chosen for the passenger. */
  choice: string;
  /** Rupiah. Without it the tab has no line for a price. */
  price?: number | null;
  /** The name of an icon, which the caller must add with `addIcons`. */
  icon?: string;
  /** In place of an icon: a path in the asset store. */
  logo?: string;
  /** A `name` is smaller than a seat or a weight; `nothing` tells in grey that there is no choice. */
  kind?: 'name' | 'nothing';
  isRemovable?: boolean;
  /** Something that the passenger has and that can't be changed here. */
  held?: string | null;
  /** A hidden benefit keeps its room, so that all tabs have one height. */
  benefit?: { text: string; isShown: boolean };
}

/** The passengers of a booking side by side, each with a choice and its price. From three on it scrolls. */
@Component({
  selector: 'app-passenger-strip',
  imports: [IconComponent, IonRippleEffect, PictureComponent, PriceComponent, TranslatePipe],
  templateUrl: './passenger-strip.component.html',
  styleUrl: './passenger-strip.component.css',
  host: { role: 'list' },
})
export class PassengerStripComponent implements OnChanges {
  readonly tabs = input.required<readonly PassengerTab[]>();
  readonly selected = input.required<number>();
  /** Both emit the tab's index. */
  readonly tapped = output<number>();
  readonly removed = output<number>();

  protected readonly keepCode = keepCode;
  private readonly items = viewChildren<ElementRef<HTMLElement>>('item');

  constructor() {
    addIcons({ closeCircle });
  }

  /** Scrolls the selected tab to the middle, so that its neighbours can be clicked with a mouse, too. */
  ngOnChanges({ selected }: SimpleChanges): void {
    if (!selected || selected.firstChange) return;
    const tab = this.items()[this.selected()]?.nativeElement;
    tab?.scrollIntoView({ block: 'nearest', inline: 'center', behavior: 'smooth' });
  }
}
