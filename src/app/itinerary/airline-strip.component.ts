import { Component } from '@angular/core';
import { PictureComponent } from '../shared/picture.component';

/** Whose flights these are, over a list of them. What is placed inside stands at the other end. */
@Component({
  selector: 'app-airline-strip',
  imports: [PictureComponent],
  template: `
    <app-picture path="/pictures/tail-mark.svg" alt="Skyvale" [width]="20" [height]="20" />
    <span class="grow s muted">Indonesia</span>
    <ng-content />
  `,
  host: { class: 'row' },
})
export class AirlineStripComponent {}
