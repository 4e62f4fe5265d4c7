/** Whether a page scrolls as a whole, for want of height. `low.css` says when. */
export const isLowWindow = () =>
  !!getComputedStyle(document.documentElement).getPropertyValue('--inner-scroll');

/** Calls `then` once the element's page or sheet is on screen, which is later than its first render. */
export function onArrival(element: Element, then: () => void): void {
  const arrival = new IntersectionObserver((changes) => {
    // A busy browser reports several at once. The first is then from before the arrival.
    if (!changes.some(({ isIntersecting }) => isIntersecting)) return;
    arrival.disconnect();
    then();
  });
  arrival.observe(element.closest('.screen, .ion-page') ?? element);
}
