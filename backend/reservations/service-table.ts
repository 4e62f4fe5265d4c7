import type { Flight } from '../network/timetable.ts';

/** Which flights a service is sold on. */
type Offered = (flight: Flight) => boolean;

export interface Service {
  code: string;
  name: string;
  /** Rupiah, on a domestic trip. */
  price: number;
  /** Multiplies the price if any flight of the trip is international. */
  abroad: number;
  /** Screens group the fees of a booking by these two. */
  feeCode: string;
  chargeCode: string;
  /** The shorter list of offers that also contains it. */
  list?: 'meals' | 'bags';
  /** The price is that of the whole trip, however many flights carry the service; or of a kilogram of baggage. */
  per?: 'trip' | 'kilogram';
  /** What members pay, where that is less. */
  memberPrice?: number;
  /** Announced in the lists, but without a fee: nobody can buy it. */
  isUnpriced?: boolean;
  /** A visit to a lounge that is bought by itself. */
  isLounge?: boolean;
  /** Units on each flight, and on an ATR where it has less room. */
  stock: number;
  stockOnAtr?: number;
  offered: Offered;
  /** Sold on any flight, but in no list: it comes with a company, a campaign or the aircraft of a journey. */
  isUnlisted?: boolean;
}

const everywhere: Offered = () => true;
const onJets: Offered = ({ aircraft }) => aircraft !== 'ATR';
const leaving =
  (...stations: string[]): Offered =>
  ({ from }) =>
    stations.includes(from);

function service(
  code: string,
  name: string,
  price: number,
  { offered = everywhere, ...rest }: Partial<Service> = {},
): Service {
  return {
    code,
    name,
    price,
    feeCode: code,
    chargeCode: code,
    stock: 60,
    abroad: 1,
    offered,
    ...rest,
  };
}

function insurance(code: string, name: string, price: number, rest: Partial<Service> = {}): Service {
  return service(code, name, price, { abroad: 3, per: 'trip', stock: 400, ...rest });
}

function meal(code: string, name: string, price: number, rest: Partial<Service> = {}): Service {
  return service(code, name, price, {
    feeCode: `HM${code.slice(2)}`,
    chargeCode: `HM${code.slice(2)}`,
    list: 'meals',
    ...rest,
  });
}

function bag(kilograms: number, price: number): Service {
  return service(`XB${kilograms}`, `${kilograms} kg extra baggage`, price, { list: 'bags', stock: 40 });
}

/** A free service that comes with a fare, a seat zone or a campaign. The app sells it by itself. */
function included(code: string, name: string, rest: Partial<Service> = {}): Service {
  return service(code, name, 0, { stock: 400, ...rest });
}

function dish(code: string, name: string): Service {
  return included(code, name, { feeCode: 'ZFE', list: 'meals', offered: leaving('CGK', 'SUB', 'DPS') });
}

function lounge(code: string, name: string, price: number, ...stations: string[]): Service {
  return service(code, name, price, { isLounge: true, offered: leaving(...stations) });
}

function surprise(code: string, name: string, price: number): Service {
  return service(code, name, price, { stock: 5, stockOnAtr: 2 });
}

function souvenir(code: string, name: string, price: number, rest: Partial<Service> = {}): Service {
  return service(code, name, price, { chargeCode: `LE0${code.slice(3)}`, list: 'meals', stock: 20, ...rest });
}

const catalogue: readonly Service[] = [
  meal('MLNG', 'Nasi Goreng Kampung', 65_000),
  meal('MLRD', 'Nasi Rendang', 75_000),
  meal('MLBL', 'Ayam Betutu Bali', 75_000),
  meal('MLPS', 'Chicken Pasta', 70_000),
  meal('MLVG', 'Vegetarian Nasi Campur', 65_000),
  meal('MLKD', 'Kids Meal', 55_000),
  meal('MLSP', 'Soto Ayam', 0, { isUnpriced: true }),
  bag(5, 150_000),
  bag(10, 290_000),
  bag(15, 420_000),
  bag(20, 540_000),
  bag(25, 660_000),
  bag(30, 780_000),

  // The premium class, bought beside its fare.
  service('KRV', 'Crestline', 500_000, { offered: onJets }),
  service('SBD', 'Crestline insurance', 50_000, { offered: onJets }),
  service('LKRV', 'Crestline lounge', 100_000, { offered: onJets }),
  service('LHX1', 'Halcyra lounge', 100_000, { offered: onJets }),
  service('KRVM', 'Crest Menu', 75_000, { chargeCode: 'KVM', offered: onJets }),
  included('KV05', 'Crestline gift', { offered: onJets }),

  // Fare bundles and what belongs to them.
  included('BPX', 'Swivora'),
  service('BPP', 'Jade Plus', 225_000, { offered: onJets }),
  service('BPB', 'Jade Biz', 650_000, { offered: onJets }),
  service('BPF', 'Jade Family', 375_000, { offered: onJets }),
  included('CEX', 'Personal baggage assistance', { offered: leaving('CGK') }),
  included('KMD', 'Merchandise for kids'),
  included('FB05', 'Free baggage 5 kg'),
  included('FB10', 'Free baggage 10 kg', { list: 'bags' }),
  included('CB10', 'Company baggage 10 kg', { isUnlisted: true }),
  included('ATBG', 'Free baggage 10 kg', { isUnlisted: true }),
  included('NGRS', 'Nasi Goreng', { feeCode: 'HMNG', chargeCode: 'HMNG', list: 'meals' }),
  included('FDRK', 'Free drink'),
  included('RZN', 'Regular Zone', { feeCode: 'ZFE', chargeCode: 'ZFE' }),
  included('JZN', 'Jade Zone', { feeCode: 'ZFE', chargeCode: 'ZFE' }),
  included('PES', 'Comfortia Zone', { feeCode: 'ZFE', chargeCode: 'ZFE' }),

  lounge('LHLP', 'Skyvale Lounge', 90_000, 'HLP'),
  lounge('LHX', 'Halcyra Lounge', 175_000, 'CGK'),
  lounge('APHL', 'Concordia Lounge', 150_000, 'CGK', 'SUB', 'YIA', 'UPG'),
  lounge('APSL', 'Dazedar Ozaror', 135_000, 'DPS', 'SUB', 'KNO'),
  service('PSJD', 'Joumpa departure service', 350_000, {
    chargeCode: 'PSJ',
    offered: leaving('CGK', 'DPS', 'SUB'),
  }),
  service('PSJA', 'Joumpa arrival service', 350_000, {
    offered: ({ to }) => ['CGK', 'DPS', 'SUB'].includes(to),
  }),
  service('PSPD', 'Special departure service', 275_000, { offered: leaving('CGK', 'DPS') }),
  service('PSPA', 'Special arrival service', 275_000, { offered: ({ to }) => ['CGK', 'DPS'].includes(to) }),
  service('WRPZ', 'Baggage wrapping', 65_000, {
    list: 'bags',
    offered: leaving('CGK', 'HLP', 'DPS', 'SUB', 'KNO'),
  }),
  service('DDS1', 'Antigen swab test', 95_000, {
    chargeCode: 'DS1',
    offered: leaving('CGK', 'HLP', 'KNO', 'DPS'),
  }),
  service('DDS2', 'PCR swab test', 275_000, {
    chargeCode: 'DS2',
    offered: leaving('CGK', 'HLP', 'KNO', 'DPS'),
  }),
  service('RPD', 'Rapid test', 95_000, { offered: leaving('CGK', 'HLP', 'SUB', 'DPS') }),
  included('PCR', 'Free PCR test', { isUnlisted: true }),
  included('ATG', 'Free antigen test', { isUnlisted: true }),

  insurance('INS', 'Travel insurance', 25_000, { chargeCode: 'INSX' }),
  insurance('SSD', 'Zidoz Uvadav', 49_000),
  insurance('SPL', 'Rorizo Vavo', 35_000),
  insurance('SBG', 'Shield Baggage', 1_500, { per: 'kilogram' }),
  insurance('PPL', 'Virozuz Ozav', 29_000),
  service('FPK', 'Flight Plus', 85_000),

  service('DEX', 'Dining Experience', 499_000, {
    memberPrice: 495_000,
    stock: 15,
    offered: leaving('CGK', 'SUB', 'DPS'),
  }),
  dish('DXR1', 'Rujak Buah'),
  dish('DXR2', 'Lumpia Semarang'),
  dish('DXR3', 'Jus Mangga'),
  dish('DXR4', 'Kopi Bali'),
  dish('DXM1', 'Sate Lilit'),
  dish('DXM2', 'Beef Rendang'),
  dish('DXM3', 'Ayam Taliwang'),
  dish('DXS1', 'Sambal Matah'),
  dish('DXS2', 'Acar'),
  dish('DXS3', 'Sup Bening'),
  surprise('SID1', 'Birthday cake', 185_000),
  surprise('SID2', 'Flowers', 150_000),
  surprise('SID3', 'Chocolate box', 120_000),
  souvenir('SVR1', 'Model aircraft A320', 275_000),
  souvenir('SVR2', 'Batik travel pouch', 165_000),
  souvenir('SVR3', 'Toraja coffee', 0, { isUnpriced: true }),
];

const byCode = new Map(catalogue.map((one) => [one.code, one]));

export function findService(code: string): Service | undefined {
  return byCode.get(code);
}

export function servicesOn(flight: Flight): Service[] {
  return catalogue.filter(({ offered, isUnlisted }) => offered(flight) && !isUnlisted);
}
