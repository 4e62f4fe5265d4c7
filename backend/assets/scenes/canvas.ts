/**
 * The paper that every landscape is drawn on: 600 by 400, with all that matters between the heights 100 and
 * 300, so that a wide banner may cut the rest away. Whatever stands on the ground is drawn upwards from the
 * point (0, 0) at the middle of its foot, and then put into its `place`.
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
  const [top, middle, horizon] = light.sky.map((colour) => `stop-color="${colour}"`) as [string, string, string];
  const [distant, close] = light.water.map((colour) => `stop-color="${colour}"`) as [string, string];
  // Mist gathers at the foot of a ridge, less of it the nearer the ridge is.
  const mist = depths.slice(0, -1).map((depth, index) =>
    gradient(
      depth,
      `stop-color="${light[depth]}"`,
      `offset=".5" stop-color="${mix(light[depth], light.sky[2], 0.5 - index * 0.13)}"`,
    ),
  );
  const drawing = layers(light).join('');
  return (
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 400" preserveAspectRatio="xMidYMid slice"><defs>' +
    gradient('sky', top, `offset=".6" ${middle}`, `offset="1" ${horizon}`) +
    gradient('water', distant, `offset=".8" ${close}`) +
    mist.join('') +
    gradient('ground', `stop-color="${light.near}"`, `offset=".5" stop-color="${light.ground}"`) +
    `</defs><path fill="url(#sky)" d="M0 0H600V280H0z"/>${drawing}</svg>`
  );
}

function mix(colour: string, other: string, share: number): string {
  const part = (from: string, at: number) => parseInt(from.slice(at, at + 2), 16);
  const parts = [1, 3, 5].map((at) => Math.round(part(colour, at) * (1 - share) + part(other, at) * share));
  return `#${parts.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
}

/** Puts a drawing somewhere, larger or smaller; a negative size also turns it to face the other way. */
export function place(x: number, y: number, size: number, ...drawing: string[]): string {
  const scale = size === 1 ? '' : `scale(${size}${size < 0 ? ` ${-size}` : ''})`;
  return `<g transform="translate(${x} ${y})${scale}">${drawing.join('')}</g>`;
}

/** The drawing and its mirror image. */
export function both(half: string): string {
  return `${half}<g transform="scale(-1 1)">${half}</g>`;
}

export function shape(fill: string, path: string, opacity = 1): string {
  return `<path fill="${fill}"${opacity < 1 ? ` opacity="${opacity}"` : ''} d="${path}"/>`;
}

export function line(stroke: string, width: number, path: string, opacity = 1): string {
  const see = opacity < 1 ? ` opacity="${opacity}"` : '';
  return `<path fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${see} d="${path}"/>`;
}

/** A row of dots or short dashes, such as lit windows. */
export function dashes(stroke: string, width: number, rhythm: string, path: string, opacity = 1): string {
  const see = opacity < 1 ? ` opacity="${opacity}"` : '';
  return `<path fill="none" stroke="${stroke}" stroke-width="${width}" stroke-dasharray="${rhythm}"${see} d="${path}"/>`;
}

/** A corner of an outline, or a bend: the point that pulls the line, then the point where it ends. */
export type Corner =
  | readonly [x: number, y: number]
  | readonly [pullX: number, pullY: number, x: number, y: number];

/**
 * Something that looks the same from the left and the right, such as a temple or a dome, given by its right
 * half from the top to the foot. With a `shade` its left half lies in shadow.
 */
export function symmetric(fill: string, half: readonly Corner[], shade?: string): string {
  const end = (corner: Corner, side: number) => `${round(side * corner.at(-2)!)} ${round(corner.at(-1)!)}`;
  const reach = (corner: Corner, side: number) =>
    corner.length === 4 ? `Q${round(side * corner[0])} ${round(corner[1])} ` : 'L';
  const down = (side: number) =>
    half.map((corner, index) => (index ? reach(corner, side) : 'M') + end(corner, side)).join('');
  const up = half
    .map((corner, index) => (index ? reach(corner, -1) + end(half[index - 1]!, -1) : ''))
    .reverse()
    .join('');
  const whole = shape(fill, `${down(1)}L${end(half.at(-1)!, -1)}${up}z`);
  return shade ? whole + shape(shade, `${down(-1)}H0V${round(half[0]!.at(-1)!)}z`) : whole;
}

/** Rolling country: a soft line through the given points, "x y x y …", and everything below it. */
export function hills(depth: Depth | 'water', ...xy: readonly number[]): string {
  const point = (index: number) => {
    const at = Math.min(Math.max(index, 0), xy.length / 2 - 1) * 2;
    return [xy[at]!, xy[at + 1]!] as const;
  };
  let path = `M${xy[0]} ${xy[1]}`;
  for (let index = 1; index < xy.length / 2; index++) {
    const [before, from, to, after] = [point(index - 2), point(index - 1), point(index), point(index + 1)];
    const bend = (a: number, b: number, c: number) => round(a + (b - c) / 6);
    path +=
      `C${bend(from[0], to[0], before[0])} ${bend(from[1], to[1], before[1])} ` +
      `${bend(to[0], from[0], after[0])} ${bend(to[1], from[1], after[1])} ${to[0]} ${to[1]}`;
  }
  return shape(`url(#${depth})`, `${path}V400H${xy[0]}z`);
}

export const round = (value: number): number => Math.round(value * 10) / 10;

/** A still sea, lake or river from the given height down. */
export function water(y: number): string {
  return shape('url(#water)', `M0 ${y}H600V400H0z`);
}
