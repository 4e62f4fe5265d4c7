/** Whether a page scrolls as a whole, for want of height. `low.css` says when. */
export const isLowWindow = () =>
  !!getComputedStyle(document.documentElement).getPropertyValue('--inner-scroll');

/** As soon as the page or sheet of an element has come onto the screen: it is drawn before that. */
export function onArrival(element: Element, then: () => void): void {
  const arrival = new IntersectionObserver(([screen]) => {
    if (!screen?.isIntersecting) return;
    arrival.disconnect();
    then();
  });
  arrival.observe(element.closest('.screen, .ion-page') ?? element);
}
