import { Component } from '@angular/core';

/** A placeholder for a list of banks or stores that is loading. */
@Component({
  selector: 'app-channels-loading',
  template: `
    @for (width of [45, 60, 35]; track width) {
      <div class="tile">
        <span class="pic bone"></span>
        <span class="bone" [style.width.%]="width"></span>
      </div>
    }
  `,
  host: { class: 'card list', 'aria-busy': 'true' },
})
export class ChannelsLoadingComponent {}
