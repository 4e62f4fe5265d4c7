/*
 * Turns hotels and offers into the records that the hotel calls send. A search entry boils a
 * hotel's offers down to one price, a room offer is written in one language, and the hotel's own
 * record carries its description in both. The helpers derive pictures and texts from the hotel's
 * id, stars and building, so nothing is stored here and the same hotel gets the same pictures in
 * its record and its rooms.
 */
import type {
  HotelAvailabilityEntry,
  HotelDetailRecord,
  HotelPicture,
  HotelText,
  RoomOffer,
} from '../../contract/hotel.ts';
import type { Sent } from '../../contract/sent.ts';
import { picture } from '../frame/addresses.ts';
import { dayOf, dayText } from '../frame/days.ts';
import { facilitiesOf, roomFacilities } from './facilities.ts';
import type { Offer } from './hotel-desk.ts';
import { type Building, type Hotel, titleCase } from './houses.ts';

const currency = 'IDR';

/**
 * Expects the offers from the cheapest up, as the hotel desk returns them, and at least one of
 * them.
 */
export function availabilityEntry(hotel: Hotel, offers: readonly Offer[]): HotelAvailabilityEntry {
  // With offers at 500,000 (sold out) and 585,000 (free), the entry names 585,000, a price that
  // can still be had.
  const free = offers.find(({ isSoldOut }) => !isSoldOut);
  // A hotel without a free room still shows a price, that of its cheapest offer. An empty list
  // would throw here.
  const { perNight } = free ?? offers[0]!;
  return {
    id: hotel.id,
    name: hotel.name,
    starRating: hotel.stars,
    soldOut: !free,
    rateInfo: { currency, price: { rateWithTax: perNight } },
  };
}

/** The details of a hotel. Only here, its id is text. */
export function hotelRecord(hotel: Hotel): Sent<HotelDetailRecord> {
  // Used twice below: as it is, and for the group ids. The set keeps the first of equal ids, and
  // then the order is turned round, so groups a, a, b become b, a.
  const facilities2 = facilitiesOf(hotel);
  // The first view is the building itself and serves as the main image. It stays in the image list
  // too.
  const views = picturesOf(hotel);
  return {
    hotelId: String(hotel.id),
    name: hotel.name,
    starRating: hotel.stars,
    address: [hotel.address],
    city: titleCase(hotel.city.name),
    country: 'Indonesia',
    description: { texts: describe(hotel) },
    geoLocation: { coordinates: hotel.coordinates },
    mainImageUrl: views[0]!,
    images: isInn(hotel) ? undefined : { imageList: views },
    facilityGroups: [...new Set(facilities2.map(({ groupId }) => groupId))].reverse(),
    facilities2,
  };
}

/**
 * A sold-out offer is written in full, price included, and only marked by `soldOut`. `rateWithTax`
 * is for one room and night, `totalRateWithTax` for the whole stay.
 */
export function roomOffer(offer: Offer, language: keyof HotelText): RoomOffer {
  const { hotel, room, rate, perNight, total, isSoldOut } = offer;
  const time = timeOfDay(hotel);
  // Kept apart from the details below because an inn's rooms show this picture as well.
  const mainImage = scene(`room-${room.picture}`, time);
  // For an inn these are left out: bed, size and occupancy are then missing, while images and
  // smoking preferences are sent as empty lists.
  const details = {
    bedType: room.bed[language],
    roomSize: `${room.squareMetres} m²`,
    maxOccupancy: room.guests,
    images: [mainImage, scene('bathroom', time), scene('view', time)],
    smokingPreferences: room.isSmokingAllowed ? ['Non-smoking', 'Smoking'] : ['Non-smoking'],
  };
  return {
    roomId: room.id,
    rateCode: rate.code,
    roomName: room.name[language],
    ...(isInn(hotel) ? { images: [], smokingPreferences: [] } : details),
    breakfast: rate.breakfast,
    wifi: true,
    freeCancellation: rate.isFlexible,
    soldOut: isSoldOut,
    mainImage,
    groupFacilities: roomFacilities(hotel, language),
    cancellationPolicy: cancellationPolicy(offer)[language],
    rateInfo: {
      currency,
      refundable: rate.isFlexible,
      price: { rateWithTax: perNight, totalRateWithTax: total },
    },
  };
}

/** An inn has one picture of itself and of each room, and tells little about them. */
function isInn({ building }: Hotel): boolean {
  return building === 'inn';
}

function cancellationPolicy({ rate, stay }: Offer): HotelText {
  // Days are numbers, so two days before a check-in on 2027-04-08 is 2027-04-06. The text of the
  // flexible rate names that day.
  const lastFreeDay = dayText(dayOf(stay.checkIn) - 2);
  return rate.isFlexible
    ? {
        en: `Free cancellation until ${lastFreeDay}, 18:00 at the hotel.\nAfter that, or if you don't arrive, the first night is charged.`,
        id: `Pembatalan gratis hingga ${lastFreeDay} pukul 18.00 waktu hotel.\nSetelah itu, atau bila Anda tidak datang, malam pertama tetap dibayar.`,
      }
    : {
        en: 'This rate is not refundable.\nIf you cancel or do not arrive, the whole stay is charged.',
        id: 'Tarif ini tidak dapat dikembalikan.\nBila Anda membatalkan atau tidak datang, seluruh masa inap tetap dibayar.',
      };
}

const timesOfDay = ['morning', 'noon', 'evening', 'night'] as const;

/** The time of day in a hotel's pictures. It differs between neighbours in a list. */
function timeOfDay({ id }: Hotel): string {
  // The remainder picks the entry: id 203 gives 3, night, and 204 gives 0, morning. Neighbouring
  // ids therefore differ, and a hotel keeps its time of day as long as it keeps its id.
  return timesOfDay[id % timesOfDay.length]!;
}

/**
 * The name is put together from subject and time, such as `hotel-pool-night`.
 */
function scene(subject: string, time: string): HotelPicture {
  return { mobileUrl: picture(`hotel-${subject}-${time}`) };
}

function picturesOf(hotel: Hotel): HotelPicture[] {
  const time = timeOfDay(hotel);
  const room = hotel.stars < 3 ? 'room-double' : 'room-suite';
  // The building must stay first, since the hotel's record takes the first picture as its main
  // image. Hotels of four and five stars add the pool.
  const subjects = [hotel.building, room, ...(hotel.stars > 3 ? ['pool'] : []), 'restaurant', 'bathroom'];
  return subjects.map((subject) => scene(subject, time));
}

/**
 * These phrases follow the hotel's name in a sentence, so they start with a verb in lower case and
 * have no full stop. The type demands an entry for every kind of building.
 */
const characters: Readonly<Record<Building, HotelText>> = {
  tower: {
    en: 'rises above the centre, a short walk from shops, offices and the evening food stalls',
    id: 'menjulang di pusat kota, tak jauh dari pertokoan, perkantoran, dan jajanan malam',
  },
  resort: {
    en: 'lies between palms and the sea, with a garden that ends in the sand',
    id: 'terletak di antara pohon kelapa dan laut, dengan taman yang berujung di pasir',
  },
  villas: {
    en: 'hides its villas among trees and rice fields, far from the road',
    id: 'menyembunyikan vilanya di antara pepohonan dan sawah, jauh dari jalan raya',
  },
  heritage: {
    en: 'keeps the carved wood and the cool courtyards of an old family house',
    id: 'merawat ukiran kayu dan halaman sejuk sebuah rumah keluarga tua',
  },
  inn: {
    en: 'is a small, friendly house with clean rooms and a landlady who knows the best breakfast in the street',
    id: 'adalah penginapan kecil yang ramah, dengan kamar bersih dan pemilik yang tahu sarapan terenak di jalan ini',
  },
};

function describe({ name, building, address, city }: Hotel): HotelText {
  // `id` is the Indonesian text here, not the hotel's id.
  const { en, id } = characters[building];
  return {
    en: `${name} ${en}.\n\nCheck-in is from 14:00, check-out until 12:00. You find the hotel at ${address}; ${city.stationName} airport is the nearest.`,
    id: `${name} ${id}.\n\nCheck-in mulai pukul 14.00, check-out hingga pukul 12.00. Hotel ini berada di ${address}; bandara terdekat adalah ${city.stationName}.`,
  };
}
