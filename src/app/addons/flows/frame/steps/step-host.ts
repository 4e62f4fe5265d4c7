import { signal } from '@angular/core';
import { injectFlowExit } from '../add-on-flow';

/** A step's request to show another one. Steps never navigate themselves. */
export interface AddOnStepEvent {
  type: 'FORWARD' | 'BACK';
  from: string;
  /** The choice, in a step that leads to several others. */
  menu?: string;
}

/** The step that comes next, or "MMB" for the end of the flow. */
type Move<Page> = Page | 'MMB';

/** Where each event leads, by its `type` and `from`. An event without an entry changes nothing. */
export type StepTable<Page extends string> = Record<
  AddOnStepEvent['type'],
  Record<string, Move<Page> | ((event: AddOnStepEvent) => Move<Page>)>
>;

/** For a flow in steps. Returns the step to show, and the handler for each step's `backButton`. */
export function injectStepHost<Page extends string>(first: NoInfer<Page>, table: StepTable<Page>) {
  const exit = injectFlowExit();
  const page = signal(first);

  function handleBackButton(event: AddOnStepEvent): void {
    const row = table[event.type][event.from];
    const move = typeof row === 'function' ? row(event) : row;
    if (move === 'MMB') exit();
    else if (move) page.set(move);
  }

  return { page: page.asReadonly(), handleBackButton };
}

/** The traveller chooses a segment, then a passenger. A single segment needs no choice. */
export function basicTable<List extends string>(
  list: List,
  segmentCount: number,
): StepTable<'SEGMENT' | 'PAX' | List> {
  return {
    FORWARD: { SEGMENT: 'PAX', PAX: list },
    BACK: { SEGMENT: 'MMB', PAX: segmentCount > 1 ? 'SEGMENT' : 'MMB', [list]: 'PAX' },
  };
}

/** Shows `list` for one flight after another. `moveOn` returns whether there was a next one. */
export function walkingTable<List extends string>(
  list: List,
  moveOn: () => boolean,
): StepTable<'SEGMENT' | 'PAX' | List> {
  return {
    FORWARD: { SEGMENT: 'PAX', PAX: list, [list]: () => (moveOn() ? 'PAX' : 'MMB') },
    BACK: { SEGMENT: 'MMB', PAX: 'MMB', [list]: 'MMB' },
  };
}
