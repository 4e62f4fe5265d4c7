import { Component } from '@angular/core';
import { PictureComponent } from '../shared/picture.component';

/** Names the airline above a list of its flights. Its content is placed at the other end. */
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
