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

/** Goes through a trip's segments in order, for flows that serve one after another. */
export class SegmentWalk<Segment> {
  readonly #ahead = signal<readonly WalkStop<Segment>[]>([]);

  /** The current segment. Undefined only if there are none. */
  readonly stop = computed(() => this.#ahead().at(0));
  readonly isHaveNextFlight = computed(() => this.#ahead().length > 1);

  constructor(journeys: readonly (readonly Segment[])[], { from = 0, isEdit = false }: WalkOptions = {}) {
    const stops = journeys.flatMap((segments, journeyIndex) =>
      segments.map((segment, segmentIndex) => ({ segment, journeyIndex, segmentIndex })),
    );
    this.#ahead.set(stops.slice(from, isEdit ? from + 1 : undefined));
  }

  /** Goes on to the next segment. At the last one, stays there and returns false. */
  moveOn(): boolean {
    if (!this.isHaveNextFlight()) return false;
    this.#ahead.update((stops) => stops.slice(1));
    return true;
  }
}
