import { Component, computed, input } from '@angular/core';
import { PictureComponent } from '../../shared/picture.component';

/** The weather in the airline's own picture, or else in that of the weather service. */
@Component({
  selector: 'app-weather-icon',
  imports: [PictureComponent],
  template: `
    @if (icon()[0]; as address) {
      <app-picture alt="" [path]="path()" [fallback]="address" [width]="24" [height]="24" />
    }
  `,
})
export class WeatherIconComponent {
  /** The addresses of the service's pictures. */
  readonly icon = input.required<readonly string[]>();

  protected readonly path = computed(() => {
    const name = this.icon()[0]?.split('/').at(-1)?.split('.')[0];
    return `public/assets/imgs/weather/${name}.svg`;
  });
}
