/*
 * Plays a scroll by hand, with a faked width and position, to check which slide is named at each
 * point.
 */
import { show } from '../../testing/show';
import { SlidesComponent } from './slides.component';

it('names the slide that was asked for while it is on its way, and then the one in sight', async () => {
  const { element, fixture } = await show(SlidesComponent);
  const slides = fixture.componentInstance;
  // With a width of 0, show() would return at once.
  Object.defineProperty(element, 'clientWidth', { value: 100 });
  element.scrollTo = vi.fn();
  const scroll = (scrollLeft: number, event = 'scroll') => {
    Object.assign(element, { scrollLeft }).dispatchEvent(new Event(event));
    return slides.current();
  };

  slides.show(2);
  expect([slides.current(), scroll(40), scroll(110), scroll(200), scroll(100)]).toEqual([2, 2, 2, 2, 1]);
  slides.show(0);
  // At 80, the touch ends the motion towards 0, and 0.8 rounds to slide 1.
  expect([scroll(90), scroll(80, 'pointerdown'), scroll(60)]).toEqual([0, 1, 1]);
});
