import { Component } from '@angular/core';

/** The shape of a list of banks or stores that is on its way. */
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
