import { afterEveryRender, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge } from 'rxjs';
import { focusHeading } from '../core/focus-heading';
import { BrowserHistory } from '../platform/browser-history';

/** A page, or what fills one for a while: an entry of the history. Steps that share one differ in their title. */
interface Screen {
  place: number;
  title: string;
  /** What was used last while it showed, also beside it: a tab, say. */
  used?: Control;
}

/** With what finds it again once its part of the page was drawn anew. */
interface Control {
  element: HTMLElement;
  page: Element;
  text: string;
  /** Among those that say the same. */
  index: number;
}

/** After these, without a render, another heading may be in reach. */
const changes = ['ionViewDidEnter', 'ionViewDidLeave', 'didDismiss', 'popstate'];
const outOfReach = '[inert], [aria-hidden=true], .ion-page-invisible';
/** Of the kit's own controls it's a part that takes the focus, which is drawn anew by itself. */
const partInFocus = 'button, a, input';
const typedInto = 'textarea, input:not([type=checkbox], [type=radio])';

/**
 * A new screen's heading takes the focus: screen readers tell of it, and the keyboard goes on from there. Whoever comes
 * back finds the control that they left.
 */
@Injectable({ providedIn: 'root' })
export class ScreenFocus {
  readonly #history = inject(BrowserHistory);
  /** The way to what is on screen, which is the last. */
  #way: Screen[] = [];
  #place = this.#history.entry.place;
  #heading?: HTMLElement;
  #title = '';
  /** From a step to another screen until the traveller does something there: it may still load, or be drawn anew. */
  #isArriving = false;
  /** What they come back to. */
  #left?: Control;
  #isOwn = false;

  constructor() {
    const on = (...types: string[]) =>
      merge(...types.map((type) => fromEvent(window, type, { capture: true }))).pipe(takeUntilDestroyed());
    // A screen that puts the focus somewhere itself mostly waits for a frame, too.
    const follow = () => requestAnimationFrame(() => this.#follow());
    afterEveryRender({ read: follow });
    on(...changes).subscribe(follow);
    on('focusin', 'click').subscribe((event) => this.#note(event));
  }

  #follow(): void {
    const heading = headingInReach();
    if (!heading) return;
    const { place } = this.#history.entry;
    const [before, title] = [this.#heading, heading.textContent];
    const hasMoved = place !== this.#place;
    const isNamedAnew = heading !== before || title !== this.#title;
    this.#see(heading);
    // The browser itself takes care of the first screen.
    if (!before) return;
    // A tab within the screen gives it another title, and what has loaded another header: there, the focus stays.
    const isOther = isNamedAnew && (pageOf(heading) !== pageOf(before) || !isInReach(document.activeElement));
    if (hasMoved || isOther) {
      this.#isArriving = true;
      const known = this.#placeOnWay();
      if (known < this.#way.length - 1) this.#left = this.#way[known]?.used;
    }
    if (!this.#isArriving) return;
    this.#isOwn = true;
    if (!takesFocus(this.#left) && isNamedAnew) focusHeading(heading);
    this.#isOwn = false;
  }

  #note(event: Event): void {
    const heading = headingInReach();
    if (!heading || !isInReach(event.target as Element)) return;
    // What takes the focus before the heading does was chosen by the screen itself, or by the traveller.
    if (!this.#isOwn) {
      this.#isArriving = false;
      this.#left = undefined;
      this.#see(heading);
    }
    const element = event.composedPath().find(isControl);
    const known = this.#placeOnWay();
    const used = element ? controlOf(element) : this.#way[known]?.used;
    const before = known < 0 ? this.#way : this.#way.slice(0, known);
    // Pages that are gone would be kept in memory.
    this.#way = before.filter((screen) => screen.place <= this.#place && screen.used?.page.isConnected);
    this.#way.push({ place: this.#place, title: this.#title, used });
  }

  #see(heading: HTMLElement): void {
    this.#place = this.#history.entry.place;
    this.#heading = heading;
    this.#title = heading.textContent;
  }

  #placeOnWay(): number {
    return this.#way.findLastIndex(({ place, title }) => place === this.#place && title === this.#title);
  }
}

const pageOf = (element: Element) => element.closest('.ion-page')!;
const textOf = (element: Element) => element.textContent.trim();
const likeIn = (page: Element, { localName }: Element, text: string) =>
  [...page.querySelectorAll<HTMLElement>(localName)].filter((like) => textOf(like) === text);

function isControl(target: EventTarget): target is HTMLElement {
  if (!(target instanceof HTMLElement) || target.getRootNode() !== document) return false;
  return target.tabIndex >= 0 || !!target.shadowRoot?.querySelector(partInFocus);
}

function controlOf(element: HTMLElement): Control {
  const [page, text] = [pageOf(element), textOf(element)];
  return { element, page, text, index: likeIn(page, element, text).indexOf(element) };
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
function takesFocus(control: Control | undefined): boolean {
  if (!control) return false;
  const { element, page, text, index } = control;
  const now = element.isConnected ? element : likeIn(page, element, text)[index];
  if (!now || (now.matches(typedInto) && matchMedia('(pointer: coarse)').matches)) return false;
  const part = now.shadowRoot?.querySelector<HTMLElement>(partInFocus) ?? now;
  const isNew = !part.matches(':focus');
  part.focus({ preventScroll: true });
  // Only whoever goes by keyboard sees where they are. To all others, the page stays as it stands.
  if (isNew && part.matches(':focus-visible:not(input, textarea)')) part.scrollIntoView({ block: 'nearest' });
  return now.matches(':focus');
}
