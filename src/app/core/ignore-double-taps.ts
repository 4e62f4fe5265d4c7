/** Milliseconds and pixels within which a second tap belongs to the first. */
const [soon, near] = [400, 24];
/** A label hands a tap on to its box as a second click, within a millisecond or so. No finger is as quick. */
const handedOn = 20;

/**
 * The second half of a double tap presses nothing: neither what has just appeared under the finger, nor the same
 * control again. Steppers and arrows are meant for quick taps, and say so by a `data-quick`.
 */
export function ignoreDoubleTaps(): void {
  let first: MouseEvent | undefined;
  let pressed: Element | null | undefined;

  const hear = (click: MouseEvent) => {
    const target = click.target as Element;
    const button = target.closest('a, button, ion-button, ion-checkbox, ion-toggle, [type=checkbox]');
    const control = button ?? target;
    if (!isSecond(click, first)) {
      first = click;
      pressed = control;
      return;
    }
    // A text field keeps its double click, which selects a word.
    const isMeant = !button || !!button.closest('[data-quick]');
    if (control === pressed && isMeant) return;
    click.stopPropagation();
    click.preventDefault();
  };
  // On its way down, before any control hears of it.
  document.addEventListener('click', hear, { capture: true });
}

/** Browsers count the clicks of a mouse. Those of a finger some don't count, and others also when the page has moved. */
function isSecond(click: MouseEvent, first?: MouseEvent): boolean {
  if ((click as PointerEvent).pointerType !== 'touch') return click.detail > 1;
  if (!first) return false;
  const passed = click.timeStamp - first.timeStamp;
  const distance = Math.hypot(click.clientX - first.clientX, click.clientY - first.clientY);
  return passed > handedOn && passed < soon && distance < near;
}
