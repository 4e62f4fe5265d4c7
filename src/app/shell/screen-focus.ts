import { afterEveryRender, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, merge } from 'rxjs';
import { focusHeading, mainAction } from '../core/focus-heading';
import { BrowserHistory } from '../platform/browser-history';

/** A page, or a view that fills one: a place in the history. Steps sharing a place differ in their title. */
interface Screen {
  place: number;
  title: string;
  /** The control that was used last while the screen was shown. It may be outside of it, such as a tab. */
  used?: Control;
}

/** A control, and what finds it again when its part of the page has been rendered anew. */
interface Control {
  element: HTMLElement;
  page: Element;
  text: string;
  /** Its position among the controls with the same text, and their number. */
  index: number;
  count: number;
  /** What it belongs to, such as an extra in a list. */
  group: Element | null;
}

/** Events that may bring another heading on screen without a render. */
const changes = ['ionViewDidEnter', 'ionViewDidLeave', 'didDismiss', 'popstate'];
const outOfReach = '[inert], [aria-hidden=true], .ion-page-invisible';
/** In Ionic's controls, an inner element takes the focus. It may be rendered anew while the control stays. */
const partInFocus = 'button, a, input';
const typedInto = 'textarea, input:not([type=checkbox], [type=radio])';

/**
 * Moves the focus to the heading of each new screen, so that screen readers announce it and the keyboard
 * continues from there. On the way back, moves it to the control that was used last.
 */
@Injectable({ providedIn: 'root' })
export class ScreenFocus {
  readonly #history = inject(BrowserHistory);
  /** The screens that led to the current one, which is the last. */
  #way: Screen[] = [];
  #place = this.#history.entry.place;
  #heading?: HTMLElement;
  #title = '';
  /** True until the traveller uses a new screen: it may still be loading or rendered anew. */
  #isArriving = false;
  /** The control to focus on the way back, or when it is there again. */
  #left?: Control;
  #isOwn = false;

  constructor() {
    const on = (...types: string[]) =>
      merge(...types.map((type) => fromEvent(window, type, { capture: true }))).pipe(takeUntilDestroyed());
    // Waits for a frame, since a screen that moves the focus itself mostly does so, too.
    const follow = () => requestAnimationFrame(() => this.#follow());
    afterEveryRender({ read: follow });
    on(...changes).subscribe(follow);
    on('focusin', 'click').subscribe((event) => this.#note(event));
    on('willDismiss', 'ionViewWillLeave').subscribe(dropSelection);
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
    // A tab or loaded data can also change the title. Then a control that is still there keeps the focus.
    const { activeElement } = document;
    const isKept = isInReach(activeElement) && !activeElement!.matches(mainAction);
    const isOther = isNamedAnew && (pageOf(heading) !== pageOf(before) || !isKept);
    if (hasMoved || isOther) {
      this.#isArriving = true;
      const known = this.#placeOnWay();
      if (known < this.#way.length - 1) this.#left = this.#way[known]?.used;
    }
    const used = this.#way[this.#placeOnWay()]?.used;
    // A control that is disabled or removed while it works loses the focus. It gets it back afterwards.
    const isIdle = [document.body, used?.element].includes(document.activeElement as HTMLElement);
    if (used && isIdle && usable(used) !== used.element) {
      this.#isArriving = true;
      this.#left = used;
    }
    if (!this.#isArriving) return;
    this.#isOwn = true;
    if (!takesFocus(this.#left) && isNamedAnew) focusHeading(heading);
    this.#isOwn = false;
  }

  #note(event: Event): void {
    const heading = headingInReach();
    const target = event.target as Element;
    if (!heading || !isInReach(target)) return;
    // While a screen slides in, a held enter key still presses the control on the page that is leaving.
    if (!target.closest('.ion-page')?.contains(heading)) return;
    // The traveller or the screen itself has moved the focus, which must stay there.
    if (!this.#isOwn) {
      this.#isArriving = false;
      this.#left = undefined;
      this.#see(heading);
    }
    const element = event.composedPath().find(isControl);
    const known = this.#placeOnWay();
    const used = element ? controlOf(element) : this.#way[known]?.used;
    const before = known < 0 ? this.#way : this.#way.slice(0, known);
    // Drops pages that are gone, which would otherwise be kept in memory.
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

/** Screen readers read on from the selection, which Firefox would leave in a closed sheet or page. */
function dropSelection({ target }: Event): void {
  const selection = getSelection();
  if (selection && (target as Element).contains(selection.anchorNode)) selection.removeAllRanges();
}

const pageOf = (element: Element) => element.closest('.ion-page')!;
const textOf = (element: Element) => element.textContent.trim();
const likeIn = (page: Element, { localName }: Element, text: string) =>
  [...page.querySelectorAll<HTMLElement>(localName)].filter((like) => textOf(like) === text);

export function isControl(target: EventTarget): target is HTMLElement {
  if (!(target instanceof HTMLElement) || target.getRootNode() !== document) return false;
  return target.tabIndex >= 0 || !!target.shadowRoot?.querySelector(partInFocus);
}

function controlOf(element: HTMLElement): Control {
  const [page, text] = [pageOf(element), textOf(element)];
  const like = likeIn(page, element, text);
  const group = element.closest('[role=group]');
  return { element, page, text, index: like.indexOf(element), count: like.length, group };
}

/** The first heading of the topmost page. Undefined below a sheet. */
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

/**
 * Finds a control as it is now, unless it is disabled. Ionic disables the button inside a little later. Until
 * then, that would take the focus, but do nothing.
 */
function usable(control: Control): HTMLElement | undefined {
  const now = control.element.isConnected ? control.element : renderedAnew(control);
  return now && 'disabled' in now && now.disabled ? undefined : now;
}

/**
 * Finds a control whose element was replaced. If the number of controls with its text has changed, another one
 * may be in its place: after a bag was added, the next "Add" is for another extra. Then its group's first one is found.
 */
function renderedAnew({ element, page, text, index, count, group }: Control): HTMLElement | undefined {
  const like = likeIn(page, element, text);
  if (like.length === count) return like[index];
  return (group?.isConnected && group.querySelector<HTMLElement>(element.localName)) || undefined;
}

/** Focuses a control, but not a field on a phone: the keyboard would come up and hide half of the page. */
function takesFocus(control: Control | undefined): boolean {
  if (!control) return false;
  const now = usable(control);
  if (!now || (now.matches(typedInto) && matchMedia('(pointer: coarse)').matches)) return false;
  const part = now.shadowRoot?.querySelector<HTMLElement>(partInFocus) ?? now;
  const isNew = !part.matches(':focus');
  part.focus({ preventScroll: true });
  // Scrolls only for travellers who use the keyboard. For all others, the page doesn't move.
  if (isNew && part.matches(':focus-visible:not(input, textarea)')) part.scrollIntoView({ block: 'nearest' });
  return now.matches(':focus');
}
