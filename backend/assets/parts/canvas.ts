import { fullBleed, numbers, round, shape } from './pen.ts';

/**
 * Landscapes are 600 wide, and reach from y = 20 to 400. All that matters is between 115 and 305, since wide
 * banners cut off the rest. Things on the ground are drawn upwards from (0, 0), the middle of their foot, and
 * then moved by `place`.
 */

/** The colours of one hour of the day. A scene takes all its colours from one light, so they always agree. */
export interface Light {
  /** From the top down to the horizon. */
  readonly sky: readonly [string, string, string];
  readonly sun: string;
  /** What catches the light: a lit wall, a window, a sail. */
  readonly glow: string;
  /** From the horizon to the near shore. */
  readonly water: readonly [string, string];
  // The land, from the farthest ridge to the ground at the viewer's feet: the farther, the more haze.
  readonly haze: string;
  readonly far: string;
  readonly mid: string;
  readonly near: string;
  readonly ground: string;
}

const depths = ['haze', 'far', 'mid', 'near', 'ground'] as const;
type Depth = (typeof depths)[number];

export function scene(light: Light, layers: (light: Light) => string[]): string {
  const gradient = (id: string, ...stops: string[]) =>
    `<linearGradient id="${id}" x2="0" y2="1">${stops.map((stop) => `<stop ${stop}/>`).join('')}</linearGradient>`;
  const [top, middle, horizon] = light.sky.map((colour) => `stop-color="${colour}"`) as [
    string,
    string,
    string,
  ];
  const [distant, close] = light.water.map((colour) => `stop-color="${colour}"`) as [string, string];
  // Mist gathers at the foot of a ridge, less of it the nearer the ridge is.
  const mist = depths
    .slice(0, -1)
    .map((depth, index) =>
      gradient(
        depth,
        `stop-color="${light[depth]}"`,
        `offset=".5" stop-color="${mix(light[depth], light.sky[2], 0.5 - index * 0.13)}"`,
      ),
    );
  return fullBleed(
    '0 20 600 380',
    gradient('sky', top, `offset=".42" ${middle}`, `offset=".7" ${horizon}`),
    gradient('water', distant, `offset=".8" ${close}`),
    ...mist,
    gradient('ground', `stop-color="${light.near}"`, `offset=".5" stop-color="${light.ground}"`),
    shape('url(#sky)', 'M0 0H600V400H0z'),
    ...layers(light),
  );
}

function mix(colour: string, other: string, share: number): string {
  const part = (from: string, at: number) => parseInt(from.slice(at, at + 2), 16);
  const parts = [1, 3, 5].map((at) => Math.round(part(colour, at) * (1 - share) + part(other, at) * share));
  return `#${parts.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
}

type Point = [x: number, y: number];

/** Rolling country: a soft line through the given points, "x,y x,y …", and everything below it. */
export function hills(depth: Depth, through: string): string {
  const points = numbers(through) as [Point, ...Point[]];
  const point = (index: number) => points[Math.min(Math.max(index, 0), points.length - 1)] ?? points[0];
  let path = `M${point(0).join(' ')}`;
  for (let index = 1; index < points.length; index++) {
    const [before, from, to, after] = [point(index - 2), point(index - 1), point(index), point(index + 1)];
    const bend = (a: number, b: number, c: number) => round(a + (b - c) / 6);
    path +=
      `C${bend(from[0], to[0], before[0])} ${bend(from[1], to[1], before[1])} ` +
      `${bend(to[0], from[0], after[0])} ${bend(to[1], from[1], after[1])} ${to.join(' ')}`;
  }
  return shape(`url(#${depth})`, `${path}V400H${point(0)[0]}z`);
}

/** A still sea, lake or river from the given height down. */
export function water(y: number): string {
  return shape('url(#water)', `M0 ${y}H600V400H0z`);
}

/** A drawing that stands at the water's edge, and its image in the water. */
export function mirrored(edge: number, drawing: string): string {
  const image = `transform="matrix(1 0 0 -.6 0 ${round(edge * 1.6)})" opacity=".28"`;
  return `<g id="shore">${drawing}</g><use href="#shore" ${image}/>`;
}
