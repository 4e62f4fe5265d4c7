import { isLowWindow } from '../core/low-window';

const pages = '.screen, .ion-page';

/** The element in the middle of each page or sheet that is scrolled. */
const middles = new WeakMap<Element, Element>();

/**
 * Keeps the traveller's place in a page when the phone is turned. A low window scrolls the whole page and a
 * high one only its content, and each has its own scroll position.
 */
export function keepScrollPosition(signal: AbortSignal): void {
  const passive = { capture: true, passive: true, signal };
  let isLow = isLowWindow();
  let turned = 0;
  let pause: ReturnType<typeof setTimeout>;
  signal.addEventListener('abort', () => clearTimeout(pause));
  const follow = ({ target, timeStamp }: Event) => {
    // Ignores the scrolling that we cause below. Otherwise the place would shift a little with each turn.
    if (timeStamp - turned < 300) return;
    clearTimeout(pause);
    pause = setTimeout(() => noteMiddle(target as Element), 100);
  };
  document.addEventListener('scroll', follow, passive);
  // Scroll events in an `ion-content` don't leave its shadow root, so listen inside.
  for (const sign of ['ionViewDidEnter', 'pointerdown', 'wheel', 'keydown'])
    document.addEventListener(
      sign,
      ({ target }) => {
        const element = target as Element;
        const content = element.closest('ion-content') ?? element.querySelector('ion-content');
        content?.shadowRoot?.addEventListener('scroll', follow, passive);
      },
      passive,
    );

  const turn = ({ timeStamp }: Event) => {
    if (isLowWindow() === isLow) return;
    isLow = !isLow;
    turned = timeStamp;
    clearTimeout(pause);
    const places = [...document.querySelectorAll(pages)].map((page) => middles.get(page));
    const field = document.activeElement?.matches('input, textarea') && document.activeElement;
    for (const place of [...places, field]) if (place) place.scrollIntoView({ block: 'center' });
  };
  addEventListener('resize', turn, { signal });
}

function noteMiddle(scroller: Element): void {
  const root = scroller.getRootNode();
  const page = (root instanceof ShadowRoot ? root.host : scroller).closest?.(pages);
  // A strip that scrolls sideways says nothing about its page.
  if (!page || scroller.scrollHeight <= scroller.clientHeight) return;
  middles.delete(page);
  if (!scroller.scrollTop) return;
  const { left, top, width, height } = scroller.getBoundingClientRect();
  const middle = top + height / 2;
  const reachesIt = (element: Element) => element.getBoundingClientRect().bottom > middle;
  let seen = document.elementFromPoint(left + width / 2, middle) ?? undefined;
  if (!page.contains(seen ?? null)) return;
  // Between two cards, the next one.
  for (let part = seen; part; part = [...part.children].find(reachesIt)) seen = part;
  middles.set(page, seen!);
}
