/** Whether a page scrolls as a whole, for want of height. `low.css` says when. */
export const isLowWindow = () =>
  !!getComputedStyle(document.documentElement).getPropertyValue('--inner-scroll');

/** Calls `then` once the element's page or sheet is on screen, which is later than its first render. */
export function onArrival(element: Element, then: () => void): void {
  const arrival = new IntersectionObserver(([screen]) => {
    if (!screen?.isIntersecting) return;
    arrival.disconnect();
    then();
  });
  arrival.observe(element.closest('.screen, .ion-page') ?? element);
}
