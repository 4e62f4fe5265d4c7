import { both, dashes, numbers, round, shape, symmetric } from './pen.ts';

/** The two wings of a Balinese gate, 125 high: flat inner faces, and storeys whose corners turn up like flames. */
export function splitGate(fill: string, shade: string): string {
  let outline = 'M9 0';
  let y = 0;
  for (const [width, height] of numbers('46,30 38,24 31,20 24,16 17,12') as [number, number][]) {
    y -= height;
    outline += `H${9 + width}V${y + 5}L${15 + width} ${y - 5}L${6 + width} ${y}`;
  }
  return both(
    shape(fill, `${outline}L13 ${y - 18}L9 ${y - 6}z`) +
      shape(shade, `M9 0V${y - 6}L13 ${y - 18}L16 ${y - 6}V0zM14 0v-7h46v7z`),
  );
}

/** A tower of roofs, each smaller than the one below. */
export function pagoda(roof: string, wall: string, storeys: number, width: number): string {
  let drawing = '';
  let y = 0;
  for (let storey = 0; storey < storeys; storey++) {
    const half = (width / 2) * (1 - (storey / storeys) * 0.72);
    const eaves = y - half * 0.5 - 4;
    drawing +=
      shape(
        wall,
        `M${round(-half * 0.45)} ${round(y)}h${round(half * 0.9)}V${round(eaves)}h${round(-half * 0.9)}z`,
      ) +
      symmetric(
        roof,
        `${half * 0.3},${eaves - half * 0.42} ${half * 0.5},${eaves - half * 0.1},${half},${eaves - 1} ` +
          `${half * 0.5},${eaves + 4},0,${eaves + 4}`,
      );
    y = eaves - half * 0.3;
  }
  return drawing + symmetric(roof, `0,${y - 12} 2,${y - 2} 3,${y + 4}`);
}

/** A bell of stone with a lattice of small openings, 74 high. */
export function stupa(lit: string, shade: string): string {
  let lattice = '';
  for (let row = 0; row < 3; row++)
    for (let column = -3 + (row % 2) / 2; column <= 3; column++)
      lattice += `M${column * (6 + row)} ${row * 8 - 36}l2.4 3l-2.4 3l-2.4 -3z`;
  return (
    symmetric(lit, '1.5,-74 4,-52 8,-52 8,-46 26,-42,27,-13 32,-12 32,-7 36,-6 36,0', shade) +
    shape(shade, lattice, 0.7)
  );
}

/** A river temple of Bangkok, 150 high: one steep tower between two lesser ones. */
export function prang(lit: string, shade: string): string {
  const tower = symmetric(
    lit,
    '0.6,-150 1,-136 3,-134 8,-122,9,-98 13,-96 14,-82 19,-80 20,-64 26,-62 28,-44 34,-42 36,-25 43,-23 45,-9 52,-8 54,0',
    shade,
  );
  const lesser = `<g transform="translate(84)scale(.5)">${tower}</g>`;
  return (
    both(lesser) +
    tower +
    dashes(shade, 1.2, '2 2', 'M-12 -89H12M-18 -72H18M-25 -53H25M-33 -33H33M-42 -16H42', 0.8)
  );
}
