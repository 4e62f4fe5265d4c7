import type { TrailMilesMembership } from 'contract/account';

/** The drawings of the card, by a word in the tier's name. The first that fits wins. */
const pictures: readonly [tier: string, picture: string][] = [
  ['VANGUARD', 'Vanguard.png'],
  ['LAUREL', 'laurel.png'],
  ['ZENITH', 'Zenith.png'],
];

export interface CardView {
  imgTrailMilesCard: string;
  /** The tier miles that the next tier requires. */
  nextTierPoint: number;
  currentMilesPoint: number;
  /** The progress to the next tier. Exceeds 100 beyond it. */
  percentage: number;
}

export const newCard: CardView = {
  imgTrailMilesCard: 'imgs/account/newbie.png',
  nextTierPoint: 0,
  currentMilesPoint: 0,
  percentage: 0,
};

/** Returns what the page shows of a card. What the record lacks is taken from `before`. */
export function cardView(
  { tierName, requiredTotal, tierMiles }: Partial<TrailMilesMembership>,
  before = newCard,
): CardView {
  const picture = pictures.find(([tier]) => tierName?.toUpperCase().includes(tier))?.[1] ?? 'newbie.png';
  const nextTierPoint = requiredTotal || before.nextTierPoint;
  return {
    imgTrailMilesCard: tierName ? `imgs/account/${picture}` : before.imgTrailMilesCard,
    nextTierPoint,
    currentMilesPoint: tierMiles || before.currentMilesPoint,
    percentage: tierMiles && nextTierPoint ? (tierMiles / nextTierPoint) * 100 : before.percentage,
  };
}

/** Miles that are missing for the next tier. */
export function requiredPoint({ nextTierPoint, currentMilesPoint }: CardView): number {
  return Math.max(0, nextTierPoint - currentMilesPoint);
}
