// What every drawing is made of: filled shapes and lines, in the notation of SVG paths.

/** A picture that is always shown whole. */
export function picture(viewBox: string, ...drawing: string[]): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}">${drawing.join('')}</svg>`;
}

/** A picture that fills its box. Where the proportions differ, its margins are cut off. */
export function fullBleed(viewBox: string, ...drawing: string[]): string {
  return picture(viewBox, ...drawing).replace('>', ' preserveAspectRatio="xMidYMid slice">');
}

export function shape(fill: string, path: string, opacity = 1): string {
  return `<path fill="${fill}"${seen(opacity)} d="${path}"/>`;
}

export function disc(fill: string, x: number, y: number, radius: number, opacity = 1): string {
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"${seen(opacity)}/>`;
}

export function line(stroke: string, width: number, path: string, opacity = 1): string {
  return `<path fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"${seen(opacity)} d="${path}"/>`;
}

/** A rectangle, with round corners where they have a radius. */
export function box(
  fill: string,
  [x, y, width, height]: readonly [number, number, number, number],
  corner = 0,
  opacity = 1,
): string {
  const round = corner ? ` rx="${corner}"` : '';
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}"${round} fill="${fill}"${seen(opacity)}/>`;
}

/** The airline's dotted line between two places. */
export function dots(stroke: string, width: number, gap: number, path: string, opacity = 1): string {
  return `<path fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round" stroke-dasharray=".1 ${gap}"${seen(opacity)} d="${path}"/>`;
}

/** A row of short strokes with square ends, such as lit windows; `rhythm` is "stroke gap". */
export function dashes(stroke: string, width: number, rhythm: string, path: string, opacity = 1): string {
  return `<path fill="none" stroke="${stroke}" stroke-width="${width}" stroke-dasharray="${rhythm}"${seen(opacity)} d="${path}"/>`;
}

function seen(opacity: number): string {
  return opacity < 1 ? ` opacity="${opacity}"` : '';
}

/** Clips a drawing to an outline. `name` must be unique in the picture. */
export function cut(name: string, outline: string, ...drawing: string[]): string {
  return `<clipPath id="${name}"><path d="${outline}"/></clipPath><g clip-path="url(#${name})">${drawing.join('')}</g>`;
}

/** Moves and scales a drawing. A negative size also mirrors it. */
export function place(x: number, y: number, size: number, ...drawing: string[]): string {
  const scale = size === 1 ? '' : `scale(${size}${size < 0 ? ` ${-size}` : ''})`;
  return `<g transform="translate(${x} ${y})${scale}">${drawing.join('')}</g>`;
}

/** Repeats a drawing side by side. `name` must be unique in the picture. */
export function row(name: string, drawing: string, size: number, y: number, ...xs: number[]): string {
  const copies = xs.map((x) => place(x, y, size, `<use href="#${name}"/>`));
  return `<defs><g id="${name}">${drawing}</g></defs>${copies.join('')}`;
}

/** The drawing and its mirror image. */
export function both(half: string): string {
  return `${half}<g transform="scale(-1 1)">${half}</g>`;
}

/**
 * Something that looks the same from the left and the right, such as a temple or a dome, given by the corners
 * of its right half from the top to the foot: "x,y", or "pullX,pullY,x,y" where a pull bends the line. With a
 * `shade` its left half lies in shadow.
 */
export function symmetric(fill: string, half: string, shade?: string): string {
  const corners = numbers(half).map((group) => ({ pull: group.slice(0, -2), end: group.slice(-2) }));
  const point = ([x = 0, y = 0]: readonly number[], side: number) => `${round(side * x)} ${round(y)}`;
  const reach = (pull: readonly number[], side: number) => (pull.length ? `Q${point(pull, side)} ` : 'L');
  const down = (side: number) =>
    corners.map(({ pull, end }, index) => (index ? reach(pull, side) : 'M') + point(end, side)).join('');
  const up = corners
    .slice(1)
    .map(({ pull }, index) => reach(pull, -1) + point(corners[index]?.end ?? [], -1))
    .reverse()
    .join('');
  const whole = shape(fill, `${down(1)}L${point(corners.at(-1)?.end ?? [], -1)}${up}z`);
  return shade ? whole + shape(shade, `${down(-1)}H0V${corners.at(0)?.end.at(-1)}z`) : whole;
}

/** Reads "1,2 3,4" as [[1, 2], [3, 4]]. */
export function numbers(list: string): number[][] {
  return list.split(' ').map((group) => group.split(',').map(Number));
}

export const round = (value: number): number => Math.round(value * 10) / 10;
