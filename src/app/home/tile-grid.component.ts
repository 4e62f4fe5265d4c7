import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PictureComponent } from '../shared/picture.component';

export interface Tile {
  /** A translation key, or a text as it is. */
  label: string;
  picture: string;
  /** For a service that isn't there yet. It still answers a tap. */
  isFaded?: boolean;
}

/** Services, four to a row. */
@Component({
  selector: 'app-tile-grid',
  imports: [PictureComponent, TranslatePipe],
  template: `
    @for (tile of tiles(); track tile.label) {
      <button type="button" (click)="chosen.emit(tile)">
        <span class="disc" [class.faded]="tile.isFaded">
          <app-picture [path]="tile.picture" alt="" [width]="40" [height]="40" eager />
        </span>
        {{ tile.label | translate }}
      </button>
    }
  `,
  styleUrl: './tile-grid.component.css',
})
export class TileGridComponent<Kind extends Tile> {
  readonly tiles = input.required<readonly Kind[]>();
  readonly chosen = output<Kind>();
}
