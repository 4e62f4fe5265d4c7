import { Handover } from './handover';
import { PageStateService } from './page-state.service';

const MEALS = new Handover<{ segments: string[]; total?: number }>(['segments']);
const CONSENT = new Handover<{ agrees: boolean; total?: number }>(['agrees']);

describe('The page state', () => {
  it('gives a hand-over only when all that it needs is there, and then the very record that was left', () => {
    const state = new PageStateService();
    expect(state.read(MEALS)).toBeUndefined();
    const consent = { agrees: false };
    state.replace(CONSENT, consent);
    expect(state.read(MEALS)).toBeUndefined();
    expect(state.read(CONSENT)).toBe(consent);
  });

  it.each([
    ['merge', 2],
    ['mergeUnder', 1],
  ] as const)('keeps the other keys, and their records, on %s', (how, total) => {
    const state = new PageStateService();
    const segments = ['CGKDPS'];
    state.replace(MEALS, { segments, total: 1 });
    state[how](CONSENT, { agrees: true, total: 2 });
    expect(state.read(CONSENT)).toMatchObject({ agrees: true, total });
    expect(state.read(MEALS)?.segments).toBe(segments);
  });
});
