/** Milliseconds and pixels within which a second tap belongs to the first. */
const [soon, near] = [400, 24];
/** Milliseconds in which a label passes a tap on to its checkbox, as a second click. No finger is as fast. */
const handedOn = 20;

/**
 * Ignores the second tap of a double tap, which could press a control that has just appeared under the
 * finger, or the same one again. Steppers and arrows are meant for quick taps: `data-quick` exempts them.
 */
export function ignoreDoubleTaps(signal: AbortSignal): void {
  let first: MouseEvent | undefined;
  let pressed: Element | null | undefined;

  const hear = (click: MouseEvent) => {
    const target = click.target as Element;
    const button = target.closest('a, button, ion-button, ion-checkbox, ion-toggle, [type=checkbox]');
    const control = button ?? target;
    if (!isSecond(click, first)) {
      pressed = control;
      // A form's button clicks a hidden one by script, without `detail` or a place. The finger's tap stays the first.
      if (click.detail) first = click;
      return;
    }
    // A text field keeps its double click, which selects a word.
    const isMeant = !button || !!button.closest('[data-quick]');
    if (control === pressed && isMeant) return;
    click.stopPropagation();
    click.preventDefault();
  };
  // In the capture phase, before any control receives the click.
  document.addEventListener('click', hear, { capture: true, signal });
}

/**
 * `detail` counts clicks, but only those of a mouse reliably: some browsers don't count taps, and others also
 * count them as double after the page has changed. Safari names the pointer only since version 18.2: a click
 * without a name counts as a tap if `detail` is 1. The keyboard leaves it at 0, and a double click sets it to 2.
 */
function isSecond(click: MouseEvent, first?: MouseEvent): boolean {
  const { pointerType = click.detail === 1 ? 'touch' : '' }: Partial<PointerEvent> = click;
  if (pointerType !== 'touch') return click.detail > 1;
  if (!first) return false;
  const passed = click.timeStamp - first.timeStamp;
  const distance = Math.hypot(click.clientX - first.clientX, click.clientY - first.clientY);
  return passed > handedOn && passed < soon && distance < near;
}
