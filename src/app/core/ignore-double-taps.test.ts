/*
 * Dispatches made-up clicks on a small page and records which of them get past the guard against
 * double taps. A row describes its clicks by target, place, time and kind, and `reach` lists the
 * ids that the page's own listener hears, in order. Time isn't waited for: the loop writes the
 * time stamps itself, so the gaps are exact.
 */
import { useDoubleTapGuard } from '../../testing/double-taps';

const page = document.createElement('main');
page.innerHTML = `
  <button id="pay">Pay</button>
  <button id="back">Back</button>
  <button id="more" data-quick>+</button>
  <label><b id="words">I agree</b> <input id="terms" type="checkbox" /></label>
  <input id="name" />`;
document.body.append(page);
afterAll(() => page.remove());

const heard: string[] = [];
page.addEventListener('click', (click) => {
  heard.push((click.target as Element).id);
  // Keeps the label from clicking its checkbox: the cases send that click themselves, as a touch.
  click.preventDefault();
});
useDoubleTapGuard();

interface Tap {
  on: string;
  /**
   * Counts the clicks in a row, as browsers do: 2 for the second half of a double click, 0 for a
   * click by the keyboard or a script.
   */
  detail?: number;
  pointerType?: string;
  /**
   * Becomes `clientX`: two taps at 0 and 90 count as apart, even if the second says `detail: 2`.
   */
  at?: number;
  /** Milliseconds since the tap before. */
  after?: number;
  /** What the browser makes of a click. */
  kind?: typeof MouseEvent;
}

/**
 * Two taps of a finger both come with 1 here, so the count can't tell the second from the first:
 * time and place have to.
 */
const finger = { detail: 1, pointerType: 'touch' };

it.each<{ says: string; taps: Tap[]; reach: string }>([
  { says: 'a double click', taps: [{ on: 'pay' }, { on: 'pay', detail: 2 }], reach: 'pay' },
  { says: 'what appears in between', taps: [{ on: 'pay' }, { on: 'back', detail: 2 }], reach: 'pay' },
  {
    says: 'a third click',
    taps: [{ on: 'pay' }, { on: 'pay', detail: 2 }, { on: 'pay', detail: 3 }],
    reach: 'pay',
  },
  {
    says: 'two taps of a finger',
    taps: [
      { on: 'pay', ...finger },
      { on: 'back', ...finger },
    ],
    reach: 'pay',
  },
  {
    says: 'two taps in a Safari that names no pointer',
    taps: [
      { on: 'pay', kind: MouseEvent },
      { on: 'back', kind: MouseEvent },
    ],
    reach: 'pay',
  },
  {
    says: 'a slow double click in a Safari that names no pointer',
    taps: [
      { on: 'pay', kind: MouseEvent },
      { on: 'pay', kind: MouseEvent, detail: 2, after: 450 },
    ],
    reach: 'pay',
  },
  {
    says: 'taps apart',
    taps: [
      { on: 'pay', ...finger },
      { on: 'back', ...finger, at: 90, detail: 2 },
    ],
    reach: 'pay back',
  },
  {
    says: 'two taps on the words of a box',
    taps: [
      { on: 'words', ...finger },
      { on: 'terms', ...finger, after: 1 },
      { on: 'words', ...finger },
    ],
    reach: 'words terms',
  },
  {
    says: 'two taps on the words of a box in Safari',
    taps: [
      { on: 'words', ...finger },
      { on: 'terms', detail: 0, pointerType: '', after: 1 },
      { on: 'words', ...finger },
    ],
    reach: 'words terms',
  },
  {
    says: 'who ticks a box by its words, and unticks it later',
    taps: [
      { on: 'words', ...finger },
      { on: 'terms', ...finger, after: 0 },
      { on: 'words', ...finger, after: 700 },
      { on: 'terms', ...finger, after: 0 },
    ],
    reach: 'words terms words terms',
  },
  {
    says: 'two taps on a form’s button, which clicks another one by script',
    taps: [
      { on: 'pay', ...finger },
      { on: 'pay', detail: 0, pointerType: '', after: 1, at: -300 },
      { on: 'back', ...finger },
    ],
    reach: 'pay pay',
  },
  {
    says: 'two taps on a box itself',
    taps: [
      { on: 'terms', ...finger },
      { on: 'terms', ...finger },
    ],
    reach: 'terms',
  },
  { says: 'a stepper', taps: [{ on: 'more' }, { on: 'more', detail: 2 }], reach: 'more more' },
  { says: 'a word that is selected', taps: [{ on: 'name' }, { on: 'name', detail: 2 }], reach: 'name name' },
  {
    says: 'the keyboard',
    taps: [
      { on: 'pay', detail: 0 },
      { on: 'pay', detail: 0 },
    ],
    reach: 'pay pay',
  },
  {
    says: 'the keyboard in a Safari that names no pointer',
    taps: [
      { on: 'pay', detail: 0, kind: MouseEvent },
      { on: 'back', detail: 0, kind: MouseEvent },
    ],
    reach: 'pay back',
  },
])('$says: $reach', ({ taps, reach }) => {
  // A tap elsewhere, so that the first one of this case isn't taken for the second half of a double tap.
  document.body.dispatchEvent(new PointerEvent('click', { detail: 1, clientX: -500, bubbles: true }));
  heard.length = 0;
  // Starts on the clock of the tap elsewhere, whose stamp is a real one. The first tap of a case
  // follows about 80 ms later but 500 pixels away, so it counts as a new one.
  let time = performance.now();
  // For the box that is ticked and later unticked, the stamps are 80, 80, 780 and 780 ms after the
  // start: the click on the words and the one on the box come as a pair, and the second pair is
  // 700 ms later, so all four are heard.
  for (const { on, at = 0, after = 80, kind = PointerEvent, ...tap } of taps) {
    const event = new kind('click', {
      detail: 1,
      clientX: at,
      bubbles: true,
      cancelable: true,
      ...tap,
    });
    // `timeStamp` is read-only and set when the event is made; an own property on the event hides
    // it.
    Object.defineProperty(event, 'timeStamp', { value: (time += after) });
    document.getElementById(on)!.dispatchEvent(event);
  }
  expect(heard.join(' ')).toBe(reach);
});
