import { isLowWindow } from '../core/low-window';

const pages = '.screen, .ion-page';
const passive = { capture: true, passive: true };

/** What stands in the middle of each page or sheet that isn't at its top. */
const middles = new WeakMap<Element, Element>();

/**
 * Keeps the place at which a traveller reads when the phone is turned: on a low window the page scrolls, on a high one
 * its content, and each would begin where it was left itself.
 */
export function keepPlace(): void {
  let isLow = isLowWindow();
  let turned = 0;
  let pause: ReturnType<typeof setTimeout>;
  const follow = ({ target, timeStamp }: Event) => {
    // This is our own doing. Were it followed, the place would wander with each turn.
    if (timeStamp - turned < 300) return;
    clearTimeout(pause);
    pause = setTimeout(() => noteMiddle(target as Element), 100);
  };
  document.addEventListener('scroll', follow, passive);
  // What scrolls inside an `ion-content` is heard only there.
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

  addEventListener('resize', ({ timeStamp }) => {
    if (isLowWindow() === isLow) return;
    isLow = !isLow;
    turned = timeStamp;
    clearTimeout(pause);
    const places = [...document.querySelectorAll(pages)].map((page) => middles.get(page));
    const field = document.activeElement?.matches('input, textarea') && document.activeElement;
    for (const place of [...places, field]) if (place) place.scrollIntoView({ block: 'center' });
  });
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
