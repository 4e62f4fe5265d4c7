export interface Motion extends Pick<EffectTiming, 'delay' | 'easing'> {
  keyframes: Keyframe[];
  duration: number;
}

export interface WizardAnimation {
  /** What it is made for: "WizardAnimations" moves a step, "btnState" a button that comes or goes. */
  trigger: 'WizardAnimations' | 'btnState';
  enter: Motion;
  leave: Motion;
}

type Pair = Omit<WizardAnimation, 'trigger'>;

const inPlace = { opacity: 1, transform: 'none' };
const away = (transform: string) => ({ opacity: 0, transform });

const zoom = (duration: number): Pair => ({
  enter: { keyframes: [away('scale(0)'), inPlace], duration, easing: 'ease-in' },
  leave: { keyframes: [inPlace, away('scale(0)')], duration, easing: 'ease-out' },
});

/** Both steps travel the same way, by their own size: `sense` 1 is to the right or down. */
function carousel(axis: 'X' | 'Y', sense: 1 | -1): Pair {
  const timing = { duration: 500, easing: 'ease-in-out' };
  return {
    enter: { keyframes: [away(`translate${axis}(${-100 * sense}%)`), inPlace], ...timing },
    leave: { keyframes: [inPlace, away(`translate${axis}(${100 * sense}%)`)], ...timing },
  };
}

/** A card that swings in from its edge and settles, and leaves after a small swing back. */
function flip(axis: 'X' | 'Y', perspective: number, opacityAt60: number) {
  const turned = (degrees: number) => `perspective(${perspective}px) rotate${axis}(${degrees}deg)`;
  const flat = { opacity: 1, transform: turned(0) };
  return {
    enter: [
      away(turned(90)),
      { offset: 0.4, transform: turned(-20) },
      { offset: 0.6, transform: turned(10), opacity: opacityAt60 },
      { offset: 0.8, transform: turned(-5), opacity: 1 },
      flat,
    ],
    leave: [flat, { offset: 0.3, transform: turned(-20), opacity: opacityAt60 }, away(turned(90))],
  };
}

const aboutY = flip('Y', 400, 0.5);
const aboutX = flip('X', 400, 0.5);
const buttonAboutY = flip('Y', 100, 1);
const lateIn = { duration: 400, delay: 200, easing: 'ease-in' };

const ofStep = (pair: Pair): WizardAnimation => ({ trigger: 'WizardAnimations', ...pair });
const ofButton = (pair: Pair): WizardAnimation => ({ trigger: 'btnState', ...pair });

/** How the steps and buttons of a wizard can come and go. */
export const WizardAnimations = {
  zoom: ofStep(zoom(300)),
  carruselRight: ofStep(carousel('X', 1)),
  carruselLeft: ofStep(carousel('X', -1)),
  carruselBottom: ofStep(carousel('Y', 1)),
  carruselTop: ofStep(carousel('Y', -1)),
  flipY: ofStep({
    enter: { keyframes: aboutY.enter, duration: 400, easing: 'ease-in' },
    leave: { keyframes: aboutY.leave, duration: 400, easing: 'ease-in-out' },
  }),
  flipX: ofStep({
    enter: { keyframes: aboutX.enter, ...lateIn },
    leave: { keyframes: aboutX.leave, ...lateIn },
  }),
  btnZoom: ofButton(zoom(400)),
  btnflipY: ofButton({
    enter: { keyframes: buttonAboutY.enter, ...lateIn },
    leave: { keyframes: buttonAboutY.leave, duration: 100, delay: 400 },
  }),
  btnRotate: ofButton({
    enter: { keyframes: [away('rotate(-200deg)'), { opacity: 1, transform: 'rotate(0deg)' }], ...lateIn },
    leave: { keyframes: [{ opacity: 1, transform: 'rotate(0deg)' }, away('rotate(200deg)')], duration: 400 },
  }),
} as const;

/** Resolves when the motion has ended, or was replaced by another. Does nothing with reduced motion. */
export async function play(element: Element, { keyframes, ...timing }: Motion): Promise<void> {
  if (!matchMedia('(prefers-reduced-motion: no-preference)').matches) return;
  for (const running of element.getAnimations()) running.cancel();
  await element.animate(keyframes, { ...timing, fill: 'backwards' }).finished.catch(() => undefined);
}
