import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';
import type { Dish } from './tray';

/** One course: the name of its chosen dish, and its dishes as cards, a slide at a time. */
@Component({
  selector: 'app-dish-slider',
  imports: [IconComponent, PictureComponent, TranslatePipe],
  templateUrl: './dish-slider.component.html',
  styleUrl: './dish-slider.component.css',
  host: { role: 'group', '[attr.aria-label]': 'label()' },
})
export class DishSliderComponent {
  readonly label = input.required<string>();
  readonly slides = input.required<Dish[][]>();
  readonly selected = input<Dish>();
  readonly chosen = output<Dish>();

  constructor() {
    addIcons({ chevronBackOutline, chevronForwardOutline });
  }
}
