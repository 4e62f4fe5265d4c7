/*
 * Runs the step tables against a real step host and checks the order in which a segment walk hands
 * out its stops. stepsThrough feeds events to a host that starts at PAX and notes the step after
 * each, so one array describes a whole journey through a table.
 */
import { TestBed } from '@angular/core/testing';
import { OpenSheet } from '../../../../core/overlays/open-sheet';
import { SegmentWalk } from './segment-walk';
import { type AddOnStepEvent, basicTable, injectStepHost, type StepTable, walkingTable } from './step-host';

/** Returns the step after each event, or "MMB" once the flow has ended. */
function stepsThrough(table: StepTable<'SEGMENT' | 'PAX' | 'LIST'>, events: string[]): string[] {
  let end: string | undefined;
  // The exit closes the sheet with the role "MMB". Once that is recorded, it hides the host's
  // page, which itself stays unchanged.
  TestBed.overrideProvider(OpenSheet, { useValue: { close: (role: string) => (end = role) } });
  const host = TestBed.runInInjectionContext(() => injectStepHost('PAX', table));
  return events.map((event) => {
    const [type, from] = event.split(' ');
    host.handleBackButton({ type, from } as AddOnStepEvent);
    return end ?? host.page();
  });
}

describe('a step host', () => {
  it.each([
    { segments: 1, steps: ['LIST', 'LIST', 'PAX', 'MMB'] },
    { segments: 2, steps: ['LIST', 'LIST', 'PAX', 'SEGMENT'] },
  ])('leads back through $segments segments, and ignores what its table lacks', ({ segments, steps }) => {
    // basicTable has no FORWARD entry for LIST, so the second event leaves the step at LIST. BACK
    // PAX then depends on the segment count.
    const events = ['FORWARD PAX', 'FORWARD LIST', 'BACK LIST', 'BACK PAX'];
    expect(stepsThrough(basicTable('LIST', segments), events)).toEqual(steps);
  });

  it('walks on until no segment is left', () => {
    const walk = new SegmentWalk([['out'], ['home']]);
    const table = walkingTable('LIST', () => walk.moveOn());
    // With two segments, the first FORWARD LIST moves the walk on and returns to PAX; the second
    // finds nothing ahead and ends the flow.
    const events = ['FORWARD PAX', 'FORWARD LIST', 'FORWARD PAX', 'FORWARD LIST'];
    expect(stepsThrough(table, events)).toEqual(['LIST', 'PAX', 'LIST', 'MMB']);
  });
});

it.each([
  { options: {}, stops: ['a 0.0', 'b 0.1', 'c 1.0', 'd 1.1'] },
  { options: { from: 2 }, stops: ['c 1.0', 'd 1.1'] },
  { options: { from: 1, isEdit: true }, stops: ['b 0.1'] },
])('walks two connections with $options', ({ options, stops }) => {
  const walk = new SegmentWalk([[...'ab'], [...'cd']], options);
  const passed: string[] = [];
  do {
    // Read before moving on, since moveOn returns false while the last stop is still current.
    const { segment, journeyIndex, segmentIndex } = walk.stop()!;
    passed.push(`${segment} ${journeyIndex}.${segmentIndex}`);
  } while (walk.moveOn());
  expect(passed).toEqual(stops);
});
