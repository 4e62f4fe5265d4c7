import { both, dashes, line, shape, symmetric } from './pen.ts';

/** An open pavilion of central Java: two roofs, one on the other, on slender pillars. */
export function pavilion(roof: string, shade: string, pillars: string): string {
  return (
    line(pillars, 4, 'M-72 -26V0M-48 -26V0M-24 -26V0M24 -26V0M48 -26V0M72 -26V0') +
    symmetric(roof, '24,-84 28,-56,42,-46 64,-34,88,-26 88,-21') +
    shape(shade, 'M-42 -46H42L48 -43H-48zM-88 -26H88V-21H-88zM-26 -88H26V-83H-26zM-98 0v-6H98v6z')
  );
}

/** A great house of West Sumatra: the ridges end in horns, like those of a buffalo. */
export function hornedHouse(roof: string, wall: string, shade: string, windows: string): string {
  return (
    line(shade, 4, 'M-78 -20V0M-52 -20V0M-26 -20V0M26 -20V0M52 -20V0M78 -20V0') +
    shape(wall, 'M-88 -50H88L82 -16H-82z') +
    dashes(windows, 13, '9 12', 'M-74 -33H-20M24 -33H78', 0.85) +
    both(shape(shade, 'M112 -84Q92 -56 54 -58L46 -46H92z')) +
    shape(roof, 'M-78 -112Q-58 -68 0 -66Q58 -68 78 -112Q72 -66 66 -46H-66Q-72 -66 -78 -112z') +
    shape(wall, 'M-15 -46H15V0H-15z') +
    shape(shade, 'M-30 -72Q-20 -54 0 -54Q20 -54 30 -72Q26 -50 20 -42H-20Q-26 -50 -30 -72zM-7 -32H7V0H-7z')
  );
}

/** A house of the Batak people: a roof like a boat, higher at its ends than in its middle. */
export function boatRoofHouse(roof: string, wall: string, shade: string): string {
  return (
    line(shade, 3.4, 'M-34 -18V0M-17 -18V0M0 -18V0M17 -18V0M34 -18V0') +
    shape(wall, 'M-46 -38H46L38 -15H-38z') +
    dashes(shade, 4, '3 3', 'M-40 -28H40', 0.7) +
    shape(roof, 'M-68 -92Q-30 -62 0 -62Q30 -62 68 -92Q58 -60 48 -36H-48Q-58 -60 -68 -92z') +
    both(shape(shade, 'M68 -92Q58 -60 48 -36H36Q46 -66 68 -92z'))
  );
}

/** A long house on stilts, as they stand along the rivers of Borneo. */
export function longhouse(roof: string, wall: string, shade: string, windows: string): string {
  return (
    dashes(shade, 24, '3.5 15', 'M-108 -12H110') +
    shape(wall, 'M-112 -48H112V-22H-112z') +
    dashes(windows, 11, '7 17', 'M-100 -36H104', 0.8) +
    shape(roof, 'M-128 -46L-106 -78H106L128 -46z') +
    shape(shade, 'M-24 -44L0 -92L24 -44zM-128 -46H128V-42H-128z') +
    line(shade, 3, 'M0 -92l-7 -9M0 -92l7 -9M-106 -78l-7 -8M106 -78l7 -8M-9 -20L-22 2M9 -20L-4 2')
  );
}

/** A hut on stilts in the water, 46 high. */
export function stiltHut(roof: string, wall: string, window: string): string {
  return (
    line(wall, 2.6, 'M-17 -14V2M-6 -14V2M6 -14V2M17 -14V2') +
    shape(wall, 'M-18 -30H18V-12H-18z') +
    shape(window, 'M-5 -26H5V-14H-5z', 0.9) +
    shape(roof, 'M-28 -26Q-12 -32 -8 -48H8Q12 -32 28 -26z') +
    shape(wall, 'M-24 -13H24V-10H-24z')
  );
}

/** A rice barn of the Sasak: a high thatched hood on four posts. */
export function riceBarn(roof: string, shade: string): string {
  return (
    line(shade, 3, 'M-14 -22V0M14 -22V0') +
    symmetric(roof, '0,-70 19,-66,21,-40 22,-30,30,-24 0,-20') +
    shape(shade, 'M-7 -42Q0 -52 7 -42V-32H-7zM-20 -22H20V-18H-20z')
  );
}

/** A council house of Lake Sentani: eight-sided, its roof a steep cone in three steps. */
export function coneHouse(roof: string, shade: string): string {
  return (
    line(shade, 3, 'M-34 -16V3M-17 -16V3M0 -16V3M17 -16V3M34 -16V3') +
    shape(shade, 'M-36 -30H36V-13H-36z') +
    symmetric(roof, '0,-118 6,-92,14,-84 11,-84 18,-62,29,-54 25,-54 34,-36,46,-28', shade) +
    line(shade, 2, 'M0 -116v-12m-5 4l5 -4l5 4')
  );
}

/** Old merchants' houses in a row: arcades at the street, shutters above. */
export function shophouses(walls: readonly string[], roof: string, shade: string): string {
  const width = 40;
  return walls
    .map((wall, index) => {
      const x = (index - walls.length / 2) * width;
      const high = index % 2 ? 6 : 0;
      return (
        shape(wall, `M${x} 0V${-66 - high}h${width}V0z`) +
        shape(roof, `M${x - 1} ${-64 - high}l6 -14h${width - 10}l6 14z`) +
        shape(shade, `M${x + 5} 0v-20q15 -12 30 0v20z`, 0.75) +
        shape(
          shade,
          `M${x + 7} -34v-18q3.5 -5 7 0v18zm9.5 0v-18q3.5 -5 7 0v18zm9.5 0v-18q3.5 -5 7 0v18z`,
          0.6,
        )
      );
    })
    .join('');
}

/** The hall of a thousand doors: arcades in two storeys between two towers with domes. */
export function arcadeHall(wall: string, shade: string, roof: string): string {
  const arches = (y: number, height: number) =>
    Array.from({ length: 13 }, (_, index) => `M${index * 14 - 89} ${y}v${-height}q5 -7 10 0v${height}z`).join(
      '',
    );
  const tower =
    shape(wall, 'M92 0V-94H122V0z') +
    shape(
      shade,
      'M99 -66v-16q8 -9 16 0v16zM99 -36v-16q8 -9 16 0v16zM99 0v-22q8 -9 16 0v22zM89 -96h36v5H89z',
    ) +
    shape(roof, 'M92 -96Q92 -116 105 -121L107 -134L109 -121Q122 -116 122 -96z');
  return (
    shape(wall, 'M-94 0V-62H94V0z') +
    shape(shade, arches(-34, 12) + arches(-2, 16)) +
    shape(roof, 'M-96 -60L-78 -88H78L96 -60z') +
    shape(wall, 'M-22 -58V-78L0 -98L22 -78V-58z') +
    shape(shade, 'M-9 -62v-10q9 -11 18 0v10z') +
    both(tower)
  );
}
