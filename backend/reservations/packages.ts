import type { FlightPackageOption } from '../../contract/availability.ts';
import type { BookingClass } from '../fares/booking-classes.ts';

/** Names of the fare packages, by the code that a sale carries. */
const names: Record<string, string> = {
  REG: 'Regular Economy',
  // The quick search sells without offering packages.
  ECO: 'Regular Economy',
  KRV: 'Crestline',
  BPX: 'Swivora',
  BPP: 'Jade Plus',
  BPB: 'Jade Biz',
  BPF: 'Jade Family',
};

export function packageName(code: string): string | undefined {
  return names[code];
}

/** The package that a fare belongs to when nobody names one. */
export function packageOf({ bundle, product }: BookingClass): string {
  return bundle || (product === 'CE' ? 'KRV' : 'REG');
}

const pictures = '/public/assets/imgs/ancillary/ICON-';

function benefit(title: string, description: string, picture: string) {
  return { title, subtitle: title, description, path: `${pictures}${picture}-150X150.png` };
}

/** Bundles beside the two base packages, which the app knows by itself. */
export const bundles: readonly FlightPackageOption[] = [
  {
    ssr: 'BPX',
    bundlingName: names['BPX']!,
    serviceClass: ['H', 'G'],
    productClass: 'NR',
    price: 0,
    isSelected: false,
    descriptions: [
      benefit('Seat', 'Choose your seat', 'SEAT'),
      benefit('Baggage', 'Free Baggage Allowance', 'BAGGAGE'),
      benefit('Reschedule', 'Free Reschedule', 'BOOKING-CHANGE'),
    ],
  },
];
