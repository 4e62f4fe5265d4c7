import { Component } from '@angular/core';

/** A placeholder for the page of a hotel or a room that is loading. */
@Component({
  selector: 'app-hotel-page-bones',
  template: `
    <i class="bone picture"></i>
    <div class="card stack">
      <i class="bone" style="width: 60%"></i>
      <i class="bone" style="width: 80%"></i>
      <i class="bone" style="width: 45%"></i>
    </div>
  `,
  styles: `
    .picture {
      height: auto;
      aspect-ratio: 720 / 440;
      border-radius: var(--r-card);
    }
  `,
  host: { class: 'page columns', role: 'status', 'aria-busy': 'true' },
})
export class PageBonesComponent {}
