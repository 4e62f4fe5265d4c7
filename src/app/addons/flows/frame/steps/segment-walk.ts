import { computed, signal } from '@angular/core';

export interface WalkStop<Segment> {
  segment: Segment;
  journeyIndex: number;
  /** Within its journey. */
  segmentIndex: number;
}

export interface WalkOptions {
  /** The first stop, counted through all journeys. */
  from?: number;
  /** The first stop is the only one. */
  isEdit?: boolean;
}

/** The way through a trip's segments, the departure's first, for the flows that serve them one after another. */
export class SegmentWalk<Segment> {
  readonly #ahead = signal<readonly WalkStop<Segment>[]>([]);

  /** Missing only where there is nothing to walk. */
  readonly stop = computed(() => this.#ahead().at(0));
  readonly isHaveNextFlight = computed(() => this.#ahead().length > 1);

  constructor(journeys: readonly (readonly Segment[])[], { from = 0, isEdit = false }: WalkOptions = {}) {
    const stops = journeys.flatMap((segments, journeyIndex) =>
      segments.map((segment, segmentIndex) => ({ segment, journeyIndex, segmentIndex })),
    );
    this.#ahead.set(stops.slice(from, isEdit ? from + 1 : undefined));
  }

  /** Answers whether there was a further segment. The last one stays in hand. */
  moveOn(): boolean {
    if (!this.isHaveNextFlight()) return false;
    this.#ahead.update((stops) => stops.slice(1));
    return true;
  }
}
