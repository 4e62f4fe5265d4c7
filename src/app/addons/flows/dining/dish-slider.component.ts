import { Component, input, output } from '@angular/core';
import { PictureComponent } from '../../../shared/picture.component';
import { SlideArrowComponent, SlidesComponent } from '../../../shared/slides.component';
import type { Dish } from './tray';

/** One course: the name of its chosen dish, and its dishes as cards, a slide at a time. */
@Component({
  selector: 'app-dish-slider',
  imports: [PictureComponent, SlideArrowComponent, SlidesComponent],
  templateUrl: './dish-slider.component.html',
  styleUrl: './dish-slider.component.css',
  host: { role: 'group', '[attr.aria-label]': 'label()' },
})
export class DishSliderComponent {
  readonly label = input.required<string>();
  readonly slides = input.required<Dish[][]>();
  readonly selected = input<Dish>();
  readonly chosen = output<Dish>();
}
