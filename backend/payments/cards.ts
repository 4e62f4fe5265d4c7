import type { CardPaymentRequest } from '../../contract/payment.ts';

const plans = /^(bca0[36]|BNI(0[369]|12)|mandiri(0[36]|12)|HSBC0[36] |citibank03|bnirewardpoint)$/;

/** What is wrong with a card, by field. No sentence repeats what was typed. */
export function cardFaults(card: CardPaymentRequest, now: Date): Record<string, string[]> {
  const { CardNumber, CardSecurityCode, CardHolderName, CreditInstallment } = card;
  const checks: [keyof CardPaymentRequest, boolean, string][] = [
    ['CardNumber', isCardNumber(CardNumber.replaceAll(' ', '')), 'The card number is not valid.'],
    ['CardExpYear', endOf(card) > now.getTime(), 'The card has expired.'],
    ['CardSecurityCode', /^\d{3,4}$/.test(CardSecurityCode), 'The CVV has three or four digits.'],
    ['CardHolderName', !!CardHolderName.trim(), 'The name on the card is missing.'],
    ['CreditInstallment', !CreditInstallment || plans.test(CreditInstallment), 'There is no such plan.'],
  ];
  return Object.fromEntries(
    checks.filter(([, isGood]) => !isGood).map(([field, , fault]) => [field, [fault]]),
  );
}

/** The last digit of a card number checks the others (Luhn). */
function isCardNumber(number: string): boolean {
  const weighed = [...number].reverse().map((digit, place) => Number(digit) * (place % 2 ? 2 : 1));
  const sum = weighed.reduce((total, value) => total + (value > 9 ? value - 9 : value), 0);
  return /^\d{15,19}$/.test(number) && sum % 10 === 0;
}

/** A card is valid until the end of its month. Its year is printed with two digits or four. */
function endOf({ CardExpMonth, CardExpYear }: CardPaymentRequest): number {
  return Date.UTC(Number(CardExpYear.padStart(4, '20')), Number(CardExpMonth));
}
