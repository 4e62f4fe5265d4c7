import { both, dashes, line, place, shape } from './pen.ts';

/** A bridge hung from pylons by fans of cables; its deck runs at height 0, and its pylons stand at the places given last. */
export function cableBridge(
  colour: string,
  cables: string,
  reach: number,
  height: number,
  ...pylons: number[]
): string {
  let fan = '';
  for (let step = 1; step <= 6; step++) {
    const out = Math.round((reach * step) / 6);
    fan += `M${-out} 0L0 ${step * 5 - height}L${out} 0`;
  }
  const pylon = both(shape(colour, `M0 ${-height}H3L9 34H4L2 0H0V-4H2V${10 - height}H0z`));
  return (
    pylons.map((x) => place(x, 0, 1, line(cables, 1, fan, 0.8), pylon)).join('') +
    shape(colour, 'M-700 -2H700V4H-700z')
  );
}

/** A lift bridge with two great portal towers, 92 high above its deck. */
export function towerBridge(tower: string, shade: string, deck: string): string {
  const portal =
    shape(tower, 'M66 26V-92H74V26zM92 26V-92H100V26z') +
    shape(shade, 'M64 -92H102V-84H64zM74 -62H92V-56H74zM74 -32H92V-26H74z') +
    shape(tower, 'M68 -98H98V-92H68z');
  return (
    both(portal) +
    shape(deck, 'M-700 0H700V6H-700z') +
    both(
      line(
        deck,
        2.5,
        'M101 0Q150 -34 200 0M126 0V-13M150 0V-17M175 0V-13M205 0Q254 -34 304 0M230 0V-13M254 0V-17M279 0V-13',
      ),
    ) +
    both(shape(shade, 'M62 24H104V40H62zM198 6H208V40H198zM302 6h10V40h-10z'))
  );
}

/** A two-masted schooner of Sulawesi under full sail, 110 high. */
export function schooner(hull: string, sail: string, shade: string): string {
  return (
    line(hull, 2, 'M-18 -8V-104M26 -8V-96M-62 -20L-104 -34M-104 -34L-18 -100') +
    shape(
      sail,
      'M-15 -18V-70Q6 -68 14 -60Q18 -38 15 -18zM29 -18V-64Q48 -62 56 -56Q62 -36 58 -18zM-15 -76V-100L12 -66Q0 -74 -15 -76zM29 -70V-92L52 -62Q42 -68 29 -70z',
    ) +
    shape(
      shade,
      'M-22 -92Q-26 -52 -52 -22Q-34 -24 -22 -20zM-28 -88Q-44 -50 -74 -26Q-62 -28 -54 -26Q-34 -56 -28 -88zM-34 -84Q-60 -52 -94 -34Q-84 -34 -78 -32Q-52 -52 -34 -84z',
    ) +
    shape(hull, 'M-66 -20Q-30 -8 20 -10Q50 -10 72 -18Q68 2 56 6H-40Q-56 -2 -66 -20z') +
    line(sail, 1.4, 'M-56 -10Q-10 0 66 -8', 0.6)
  );
}

/** A slim boat with outriggers and a small sail, 52 high. */
export function outrigger(hull: string, sail: string): string {
  return (
    shape(sail, 'M2 -8L-2 -52Q26 -40 30 -8z') +
    line(hull, 1.6, 'M0 -4V-54M-18 3H26') +
    shape(hull, 'M-34 -10Q0 -2 38 -12Q26 2 10 2H-14Q-28 0 -34 -10z')
  );
}

/** A trader in a wide hat, in a boat full of fruit. */
export function marketBoat(hull: string, hat: string, fruit: readonly [string, string]): string {
  const heap = (colour: string, x: number) =>
    line(colour, 7, `M${x} -8v0m7 0v0m7 0v0m-10 -5v0m7 0v0m-4 -5v0`);
  return (
    heap(fruit[0], -34) +
    heap(fruit[1], 20) +
    shape(hull, 'M-10 -6Q-10 -24 0 -25Q10 -24 10 -6z') +
    shape(hat, 'M-17 -24Q-4 -30 0 -37Q4 -30 17 -24Q0 -19 -17 -24z') +
    shape(hull, 'M-62 -14Q-40 -5 0 -5Q40 -5 62 -14Q52 4 34 5H-34Q-52 4 -62 -14z')
  );
}

/** A black swan that swims to the left, 70 high. */
export function swan(feathers: string, beak: string): string {
  return (
    shape(
      feathers,
      'M-40 -16Q-44 4 -10 4Q30 4 46 -24Q22 -20 10 -28Q-10 -34 -24 -18Q-32 -28 -28 -42Q-24 -56 -34 -60Q-44 -64 -50 -54Q-40 -54 -38 -46Q-38 -32 -40 -16z',
    ) + shape(beak, 'M-46 -59L-58 -52L-46 -52z')
  );
}

/** A small jetty that leads to the right. */
export function jetty(colour: string, length: number): string {
  return dashes(colour, 14, '2.5 12', `M0 6H${length}`) + shape(colour, `M-4 -3H${length}V1H-4z`);
}

/** Rounded granite rocks with the light on their shoulders, 60 high. */
export function boulders(lit: string, shade: string): string {
  return (
    shape(shade, 'M-74 4Q-78 -30 -50 -36Q-34 -62 -8 -56Q18 -56 24 -34Q50 -40 62 -18Q76 -10 78 4z') +
    shape(
      lit,
      'M-44 -30Q-30 -56 -8 -52Q12 -52 17 -34Q-6 -44 -44 -30zM30 -30Q48 -34 57 -16Q44 -26 30 -30zM-70 -10Q-68 -28 -52 -31Q-62 -22 -70 -10z',
    )
  );
}

/** An islet of limestone, undercut by the sea and green on its head, 62 high. */
export function karst(rock: string, shade: string, trees: string): string {
  return (
    shape(rock, 'M-40 -6Q-46 -30 -30 -46Q-14 -64 8 -60Q34 -54 40 -28Q46 -12 38 -6L30 2H-32z') +
    shape(shade, 'M-40 -6Q-46 -30 -30 -46Q-24 -53 -16 -56Q-24 -30 -14 -20Q-18 -10 -10 2H-32z') +
    shape(
      trees,
      'M-38 -32Q-32 -56 -8 -63Q26 -66 39 -34Q30 -28 26 -36Q18 -24 10 -36Q2 -26 -6 -38Q-14 -26 -20 -36Q-28 -24 -38 -32z',
    )
  );
}

/** A jet of water, 170 high, blown a little to the right. */
export function fountain(colour: string): string {
  return (
    shape(colour, 'M-2 0L-4 -150Q0 -182 6 -150L2 0z') +
    line(colour, 3, 'M2 -164Q16 -172 22 -128M3 -156Q24 -160 32 -100M0 -166Q-9 -166 -11 -136', 0.6) +
    line(
      colour,
      2,
      'M4 -150Q30 -146 40 -70M3 -140Q18 -136 22 -84M30 -126Q42 -104 46 -44M-1 -158Q-14 -150 -16 -108',
      0.4,
    )
  );
}
