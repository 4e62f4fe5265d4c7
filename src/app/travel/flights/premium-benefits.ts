import type { DateInput } from '../../core/dates/calendar';
import { hasGiftKV05 } from '../../core/dates/campaign-windows';

/** The text reads the same in both languages. */
export interface PremiumBenefit {
  text: string;
  icon: string;
}

const benefit = (text: string, sign: string): PremiumBenefit => ({
  text,
  icon: `public/assets/imgs/crestline/${sign}.svg`,
});

const always = [
  benefit('Fast Track', 'priority-boarding'),
  benefit('Crest Menu', 'meals'),
  benefit('Lounge', 'lounge'),
  benefit('Baggage Priority', 'baggage'),
  benefit('Seat Distancing', 'seat'),
  benefit('Extra TrailMiles', 'merchandise'),
];

/** What a ticket of the premium class includes. A campaign added baggage, for flights sold and flown within it. */
export function premiumBenefits(departure: DateInput | undefined): PremiumBenefit[] {
  const hasMoreBaggage = !!departure && hasGiftKV05(departure);
  return hasMoreBaggage ? [...always, benefit('Free Baggage 25Kg', 'baggage')] : always;
}
