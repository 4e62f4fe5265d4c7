/*
 * Draws seat-shaped placeholders in the proportions of the given cabin. Each block becomes a strip
 * with one bone per group of seats between the aisles. The row count sets a bone's height and the
 * seat count its share of the width, while the mask repeats one seat outline across it.
 */
import { Component, computed, input } from '@angular/core';
import { type Cabin, rowNumbers } from './cabins';

/** The cabin while its seats are loading. About as long as the map, so that the page doesn't jump. */
@Component({
  selector: 'app-cabin-skeleton',
  template: `
    <div class="waiting"><ng-content /></div>
    @for (block of blocks(); track $index) {
      <div class="block" [style.--rows]="block.rows">
        @for (seats of block.groups; track $index) {
          <i class="bone" [style.--seats]="seats"></i>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .waiting {
      display: grid;
      place-content: center;
      height: 66px;
      color: var(--ink-2);
      font-size: var(--t-s);
    }
    .block {
      display: flex;
      gap: var(--s5);
      padding: 0 var(--wall) 76px;
    }
    .bone {
      flex: var(--seats);
      height: calc(var(--rows) * var(--pitch));
      mask: url("data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 44 48' preserveAspectRatio='none'%3E%3Crect x='2.5' y='4' width='39' height='40' rx='8'/%3E%3C/svg%3E")
        0 0 / calc(100% / var(--seats)) var(--pitch);
    }
  `,
})
export class CabinSkeletonComponent {
  readonly cabin = input.required<Cabin>();

  /**
   * For the A320, rows 1 to 31 without 13 give 30 rows, and 'ABC DEF' splits at the aisle into
   * groups of 3 and 3.
   */
  protected readonly blocks = computed(() =>
    this.cabin().blocks.map((block) => ({
      rows: rowNumbers(block).length,
      groups: block.columns.split(' ').map(({ length }) => length),
    })),
  );
}
