import { afterEveryRender, DestroyRef, inject, Injectable } from '@angular/core';
import { focusHeading } from '../core/focus-heading';

/** Whatever has a heading of its own: a page, or a step that fills one. */
interface Screen {
  page: Element;
  title: string;
  heading: HTMLElement;
  /** What the traveller used last on it, and its place among those of its kind. */
  left?: { control: HTMLElement; place: number };
}

/** After these, without a render, another heading may be in reach. */
const changes = ['ionViewDidEnter', 'ionViewDidLeave', 'didDismiss'];
const outOfReach = '[inert], [aria-hidden=true], .ion-page-invisible';
const typedInto = 'textarea, input:not([type=checkbox], [type=radio])';

/**
 * A new screen's heading takes the focus: screen readers tell of it, and the keyboard goes on from there. Who comes back
 * finds the control that they left.
 */
@Injectable({ providedIn: 'root' })
export class ScreenFocus {
  /** The way to what is on screen, which is the last. */
  #screens: Screen[] = [];
  /** The control that was left can't be used yet: its page still loads. */
  #isWaiting = false;

  constructor() {
    const end = new AbortController();
    inject(DestroyRef).onDestroy(() => end.abort());
    const options = { capture: true, signal: end.signal };
    // A screen that puts the focus somewhere itself mostly waits for a frame, too.
    const follow = () => requestAnimationFrame(() => this.#follow());
    afterEveryRender({ read: follow });
    for (const change of changes) document.addEventListener(change, follow, options);
    for (const use of ['focusin', 'click']) document.addEventListener(use, this.#note, options);
  }

  #follow(): void {
    const last = this.#screens.at(-1);
    const heading = headingInReach();
    if (!heading) return;
    if (last?.heading === heading && last.title === heading.textContent) {
      if (this.#isWaiting) takesFocus(controlLeftOn(last));
      return;
    }
    // A tab within the screen gives it another title, and what has loaded another header: the focus stays.
    const known = this.#placeOf(heading);
    const isSame = known < 0 ? last?.heading === heading : known === this.#screens.length - 1;
    if (last && isSame && isInReach(document.activeElement)) {
      Object.assign(last, { heading, title: heading.textContent });
      return;
    }
    const screen = this.#arrive(heading);
    // The browser itself takes care of the first screen.
    if (!last || takesFocus(controlLeftOn(screen))) return;
    focusHeading(heading);
    this.#isWaiting = !!screen.left;
  }

  /** What takes the focus before the heading does was chosen by the screen itself, or by the traveller. */
  readonly #note = (event: Event): void => {
    this.#isWaiting = false;
    const heading = headingInReach();
    const path = event.composedPath();
    if (!heading || !path.includes(pageOf(heading))) return;
    const screen = this.#arrive(heading);
    const control = path.find(
      (element): element is HTMLElement => element instanceof HTMLElement && element.tabIndex >= 0,
    );
    if (control) screen.left = { control, place: likeIn(screen.page, control).indexOf(control) };
  };

  /** On another screen, or back on one from which the traveller went on. */
  #arrive(heading: HTMLElement): Screen {
    const known = this.#placeOf(heading);
    const { left } = this.#screens[known] ?? {};
    const screen = { page: pageOf(heading), title: heading.textContent, heading, left };
    const before = known < 0 ? this.#screens : this.#screens.slice(0, known);
    // Pages that are gone would be kept in memory.
    this.#screens = [...before.filter((one) => one.page.isConnected), screen];
    return screen;
  }

  #placeOf(heading: HTMLElement): number {
    const [page, name] = [pageOf(heading), heading.textContent];
    return this.#screens.findLastIndex((screen) => screen.page === page && screen.title === name);
  }
}

const pageOf = (heading: HTMLElement) => heading.closest('.ion-page')!;
const likeIn = (page: Element, control: HTMLElement) => [
  ...page.querySelectorAll<HTMLElement>(control.localName),
];

/** A list that was drawn anew has the same control in the same place. */
function controlLeftOn({ page, left }: Screen): HTMLElement | undefined {
  if (!left || left.control.isConnected) return left?.control;
  const again = likeIn(page, left.control)[left.place];
  return again?.textContent === left.control.textContent ? again : undefined;
}

/** The first one of the topmost page. Below a sheet there is none. */
function headingInReach(): HTMLElement | undefined {
  const headings = [...document.querySelectorAll<HTMLElement>('h1')].filter(isInReach);
  const page = headings.at(-1)?.closest('.ion-page');
  return headings.find((heading) => pageOf(heading) === page);
}

function isInReach(element: Element | null): boolean {
  return (
    !!element?.closest('ion-router-outlet') &&
    !element.closest(outOfReach) &&
    !!element.getClientRects().length
  );
}

/** On a phone, a field would bring up the keyboard, which hides half of the page. */
function takesFocus(control: HTMLElement | undefined): boolean {
  if (!control || (control.matches(typedInto) && matchMedia('(pointer: coarse)').matches)) return false;
  control.focus({ preventScroll: true });
  const isFocused = control.matches(':focus');
  if (isFocused) control.scrollIntoView({ block: 'nearest' });
  return isFocused;
}
