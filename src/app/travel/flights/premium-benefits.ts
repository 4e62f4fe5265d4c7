import type { DateInput } from '../../core/dates/calendar';
import { hasGiftKV05 } from '../../core/dates/campaign-windows';

/** The text reads the same in both languages. */
export interface PremiumBenefit {
  text: string;
  icon: string;
}

const always: PremiumBenefit[] = [
  { text: 'Fast Track', icon: '/pictures/priority-boarding.svg' },
  { text: 'Crest Menu', icon: '/pictures/meal.svg' },
  { text: 'Lounge', icon: '/pictures/lounge.svg' },
  { text: 'Baggage Priority', icon: '/pictures/baggage.svg' },
  { text: 'Seat Distancing', icon: '/pictures/seat.svg' },
  { text: 'Extra TrailMiles', icon: '/pictures/gift.svg' },
];

/** What a ticket of the premium class includes. Baggage only if sold and flown during a campaign. */
export function premiumBenefits(departure: DateInput | undefined): PremiumBenefit[] {
  const hasMoreBaggage = !!departure && hasGiftKV05(departure);
  return hasMoreBaggage ? [...always, { text: 'Free Baggage 25Kg', icon: '/pictures/baggage.svg' }] : always;
}
