import { Component } from '@angular/core';
import { PictureComponent } from '../shared/picture.component';

/** Names the airline above a list of its flights. Its content is placed at the other end. */
@Component({
  selector: 'app-airline-strip',
  imports: [PictureComponent],
  template: `
    <app-picture path="/pictures/tail-mark.svg" alt="Skyvale" [width]="20" [height]="20" />
    <span class="s muted">Indonesia</span>
    <ng-content />
  `,
  styles: `
    span {
      flex: 1;
    }
  `,
  host: { class: 'row wrap' },
})
export class AirlineStripComponent {}
