import type {
  CargoData,
  CargoInsurance,
  CargoInsurancePackage,
  SavedCargoInsurance,
} from '../../contract/cargo.ts';
import type { Clock } from '../frame/clock.ts';
import { type Day, dayText } from '../frame/days.ts';
import { refuse } from '../frame/refusal.ts';
import { newToken } from '../frame/tokens.ts';
import { homeDay, station } from '../network/stations.ts';
import { carrier, type Timetable } from '../network/timetable.ts';

interface Shipment {
  awbNo: string;
  from: string;
  to: string;
  commodity: string;
  kilograms: number;
  /** Rupiah a kilogram. */
  rate: number;
  agent: { name: string; code: string };
}

/** The shipments at the cargo terminal in Jakarta, for the first flight of the day after tomorrow. */
export const demoShipments: readonly Shipment[] = [
  {
    awbNo: '126-45210034',
    from: 'CGK',
    to: 'DPS',
    commodity: 'GENERAL CARGO',
    kilograms: 120,
    rate: 14_500,
    agent: { name: 'Nusantara Cargo', code: 'NSC-JKT-014' },
  },
  {
    awbNo: '126-45210045',
    from: 'CGK',
    to: 'UPG',
    commodity: 'SPARE PARTS',
    kilograms: 38.5,
    rate: 21_000,
    agent: { name: 'Timur Logistik', code: 'TLG-JKT-003' },
  },
];

/** The price of each package as a part of the freight charge, and the lowest premium. */
const packages = { 'Basic Cover': 0.02, 'Full Cover': 0.05, 'Full Cover 30 Days': 0.08 };
const leastPremium = 25_000;

interface Insurance extends SavedCargoInsurance {
  shipment: Shipment;
  package: CargoInsurancePackage;
  policy?: string;
}

/** Finds shipments, and insures each of them once. */
export class CargoDesk {
  readonly #clock: Clock;
  readonly #timetable: Timetable;
  readonly #insurances: Insurance[] = [];

  constructor(clock: Clock, timetable: Timetable) {
    this.#clock = clock;
    this.#timetable = timetable;
  }

  /** Finds a shipment by its air waybill, however the parts of the number are separated. */
  find(awbNo: string): Shipment | undefined {
    const digits = (text: string) => text.replace(/[\s/-]/g, '');
    return demoShipments.find((shipment) => digits(shipment.awbNo) === digits(awbNo));
  }

  /** Describes a shipment with its paid insurance, or else with the one that was chosen last. */
  describe(
    shipment: Shipment,
    insurance = this.#policyOf(shipment) ?? this.#insurances.findLast((one) => one.shipment === shipment),
  ): CargoData {
    const { awbNo, from, to, commodity, kilograms, rate, agent } = shipment;
    const today = homeDay(this.#clock.now().getTime());
    const [flight] = this.#timetable.flights(from, to, today + 2);
    return {
      cargoGetSMKData: {
        awbNo,
        bookingDate: shortDate(today - 1),
        commodityCode: commodity,
        chargeableWeight: `${kilograms} kg`,
        status: 'Received at the terminal',
        nta: kilograms * rate,
        tariffRate: rate,
        agentName: agent.name,
        agentCode: agent.code,
        flownDate: shortDate(today + 2),
        originCity: station(from).city,
        destinationCity: station(to).city,
        flightNo: `${carrier}${flight!.number}`,
      },
      insuranceData: insurance && inWords(insurance),
      journeyData: { stationArrivalName: station(from).airport, stationDepartureName: station(to).airport },
    };
  }

  packagesFor({ kilograms, rate }: Shipment): CargoInsurancePackage[] {
    return Object.entries(packages).map(([name, part]) => ({
      name,
      total_cost: Math.max(leastPremium, Math.round((kilograms * rate * part) / 500) * 500),
    }));
  }

  choose(shipment: Shipment, packageName: string): SavedCargoInsurance {
    if (this.#policyOf(shipment)) refuse(400, 'This shipment is insured already.');
    const chosen = this.packagesFor(shipment).find(({ name }) => name === packageName);
    if (!chosen) refuse(400, `There is no package "${packageName}".`);
    const id = newToken()
      .slice(0, 24)
      .replace(/(.{8})(?=.)/g, '$1-');
    this.#insurances.push({ id, shipment, package: chosen });
    return { id };
  }

  /** By its id, with or without hyphens. */
  insurance(id: string): Insurance {
    const plain = (text: string) => text.replaceAll('-', '');
    return (
      this.#insurances.find((insurance) => plain(insurance.id) === plain(id)) ??
      refuse(404, 'This insurance is not known.', 404)
    );
  }

  /** Returns why an insurance can't be paid: of several chosen for a shipment, only one can be. */
  obstacle({ id, shipment }: Insurance): string | undefined {
    const policy = this.#policyOf(shipment);
    return policy && policy.id !== id ? 'This shipment is insured already.' : undefined;
  }

  /** Does nothing if the shipment is already insured. */
  pay(insurance: Insurance): void {
    if (insurance.policy || this.obstacle(insurance)) return;
    insurance.policy = `SKV-${String(1000 + this.#insurances.indexOf(insurance))}`;
  }

  #policyOf(shipment: Shipment): Insurance | undefined {
    return this.#insurances.find((insurance) => insurance.policy && insurance.shipment === shipment);
  }
}

function inWords({ policy, package: { name, total_cost } }: Insurance): CargoInsurance {
  return {
    policyInsuranceNo: policy ?? '-',
    paymentStatus: policy ? 'Paid' : 'Waiting for payment',
    namePriceInsurance: name,
    amount: total_cost,
  };
}

/** "31-01-2027" */
function shortDate(day: Day): string {
  return dayText(day).split('-').reverse().join('-');
}
