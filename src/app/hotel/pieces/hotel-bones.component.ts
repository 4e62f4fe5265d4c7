import { Component } from '@angular/core';

/** A placeholder for hotels or rooms that are loading. */
@Component({
  selector: 'app-hotel-bones',
  template: `
    @for (card of [1, 2, 3, 4]; track card) {
      <div class="card" aria-hidden="true">
        <i class="bone picture"></i>
        <div class="stack">
          <i class="bone" style="width: 70%"></i>
          <i class="bone" style="width: 35%"></i>
          <i class="bone" style="width: 50%"></i>
        </div>
      </div>
    }
  `,
  styles: `
    .card {
      display: grid;
      grid-template-columns: 1fr 2fr;
      gap: var(--s4);
    }
    .picture {
      height: 96px;
      border-radius: var(--r-field);
    }
  `,
  host: { class: 'grid', role: 'status', 'aria-busy': 'true' },
})
export class HotelBonesComponent {}
