import { both, dashes, line, numbers, shape, symmetric } from './pen.ts';

/** High buildings with rows of lit windows, each "x,width,height". */
export function skyline(fill: string, windows: string, buildings: string): string {
  let blocks = '';
  let rows = '';
  for (const [x, width, height] of numbers(buildings) as [number, number, number][]) {
    blocks += `M${x} 0v${-height}h${width}v${height}z`;
    for (let column = x + 5; column < x + width - 2; column += 6) rows += `M${column} ${8 - height}V0`;
  }
  return shape(fill, blocks) + dashes(windows, 2.2, '2 5', rows, 0.42);
}

/** The national monument of Jakarta, 150 high: an obelisk that bears a golden flame, on a wide bowl. */
export function flameObelisk(lit: string, shade: string, flame: string): string {
  return (
    symmetric(lit, '2.5,-134 4,-70 5,-34,11,-27 27,-26 28,-21 13,-18,10,0', shade) +
    symmetric(flame, '0,-150 1,-145,5,-140 6,-135,3,-133')
  );
}

/** Two slender towers, 190 high, that taper in steps and are joined by a bridge. */
export function twinTowers(lit: string, shade: string, windows: string): string {
  const tower =
    symmetric(
      lit,
      '0.6,-192 1.2,-170 3,-168 4,-160 7,-157 8,-146 11,-143 12,-128 15,-125 16,-104 19,-101 20,0',
      shade,
    ) +
    dashes(windows, 29, '1.4 5', 'M0 -100V0', 0.3) +
    dashes(windows, 18, '1.4 5', 'M0 -142V-104', 0.3);
  const standing = (x: number) => `<g transform="translate(${x})">${tower}</g>`;
  return (
    standing(-32) +
    standing(32) +
    shape(shade, 'M-14 -84h28v5h-28z') +
    line(shade, 1.6, 'M-13 -58L0 -79L13 -58')
  );
}

/** Three towers that carry one long ship-shaped garden, 118 high. */
export function skyGarden(lit: string, shade: string, windows: string): string {
  const tower = (x: number) =>
    shape(lit, `M${x - 9} -104h18q1 60 8 104h-15q-5 -30 -7 -60q-1 34 -6 60h-9q9 -50 11 -104z`) +
    shape(shade, `M${x - 9} -104h7q1 24 -1 44q-1 34 -6 60h-9q9 -50 9 -104z`) +
    dashes(windows, 9, '1.4 4', `M${x + 4} -98V-4`, 0.35);
  return (
    [-48, 0, 48].map(tower).join('') +
    shape(shade, 'M-76 -116Q0 -108 92 -118Q84 -104 62 -103H-62Q-74 -106 -76 -116z') +
    line(shade, 3, 'M-58 -117v0M-46 -118v0M-36 -117v0M-8 -117v0M4 -118v0M18 -118v0M44 -119v0M58 -120v0')
  );
}

/** A steel tree, 70 high, whose branches open like a fan. */
export function superTree(colour: string, light: string): string {
  const branch = 'M2 -24Q5 -50 26 -66M1 -24Q3 -50 16 -68M0 -24Q1 -50 6 -70';
  return (
    symmetric(colour, '2,-40 4,0') +
    both(line(colour, 1.4, branch)) +
    line(light, 1.8, 'M-26 -66Q0 -74 26 -66')
  );
}

/** The monument on the equator: four pillars, and a ring with an arrow that follows the line. */
export function equatorMonument(lit: string, shade: string, ring: string): string {
  return (
    shape(shade, 'M-12 0v-84h6V0zM6 0v-84h6V0z') +
    shape(lit, 'M-4 0v-112h8V0zM-46 0v-9h92v9zM-34 -9v-7h68v7z') +
    line(ring, 4, 'M0 -74a22 22 0 1 0 .1 0zM-56 -52H50') +
    shape(ring, 'M66 -52L46 -61v18z')
  );
}

/** Two people who wave from the top of a high pillar, 134 high. */
export function welcomeMonument(lit: string, shade: string): string {
  return (
    symmetric(lit, '13,-88 13,-83 7,-82 10,-8 30,-6 32,0', shade) +
    shape(lit, 'M-9 -88L-8 -112H-2L-1 -88zM0 -88L3 -111H8L12 -88z') +
    line(lit, 2.6, 'M-7 -110L-14 -120L-13 -131M-3 -110L3 -104L7 -110M8 -109L15 -118L15 -129') +
    `<g fill="${lit}"><circle cx="-5" cy="-117" r="3.4"/><circle cx="6" cy="-115" r="3.2"/></g>`
  );
}

/** A lighthouse, 110 high. */
export function lighthouse(wall: string, shade: string, lamp: string): string {
  return (
    symmetric(wall, '8,-84 13,0', shade) +
    dashes(shade, 16, '3 17', 'M0 -70V-4', 0.5) +
    symmetric(shade, '0,-110 1,-104 7,-97 7,-95 0,-95') +
    shape(lamp, 'M-5 -95h10v9h-10z') +
    shape(shade, 'M-11 -87h22v4h-22z')
  );
}
