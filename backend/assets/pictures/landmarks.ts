import { boatRoofHouse, hornedHouse, pavilion } from '../parts/houses.ts';
import { treetops } from '../parts/nature.ts';
import { picture, place } from '../parts/pen.ts';
import { pagoda, splitGate, stupa } from '../parts/temples.ts';
import { flameObelisk } from '../parts/towers.ts';
import { schooner } from '../parts/water.ts';

const [pale, soft, strong] = ['#d9ecdf', '#bcdcc7', '#9ccbad'];

/** The country's landmarks in one quiet green row, to stand at the foot of a page on any light ground. */
export function landmarks(): string {
  return picture(
    '0 0 600 120',
    treetops(pale, -6, 112, 620, 26),
    place(46, 114, 0.58, boatRoofHouse(strong, soft, soft)),
    place(142, 114, 0.46, hornedHouse(strong, soft, soft, pale)),
    place(224, 114, 0.72, flameObelisk(strong, soft, strong)),
    place(276, 114, 0.7, stupa(strong, soft)),
    place(346, 114, 0.42, pavilion(strong, soft, soft)),
    place(428, 114, 0.6, splitGate(strong, soft)),
    place(484, 114, 0.7, pagoda(strong, soft, 5, 60)),
    place(556, 112, 0.5, schooner(strong, pale, soft)),
  );
}
