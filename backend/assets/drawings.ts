import { readdirSync, readFileSync } from 'node:fs';
import { aircraft } from './pictures/aircraft.ts';
import { brand } from './pictures/brand.ts';
import { cabins } from './pictures/cabins.ts';
import { cards } from './pictures/cards.ts';
import { channels } from './pictures/channels.ts';
import { abroad } from './pictures/cities-abroad.ts';
import { easternIslands } from './pictures/cities-eastern-islands.ts';
import { javaAndBali } from './pictures/cities-java-and-bali.ts';
import { sumatraAndBorneo } from './pictures/cities-sumatra-and-borneo.ts';
import { dishes } from './pictures/dishes.ts';
import { documents } from './pictures/documents.ts';
import { hotels } from './pictures/hotels.ts';
import { landmarks } from './pictures/landmarks.ts';
import { moments } from './pictures/moments.ts';
import { partners } from './pictures/partners.ts';
import { places } from './pictures/places.ts';
import { posters } from './pictures/posters.ts';
import { seatMaps } from './pictures/seat-maps.ts';

type Drawings = Record<string, () => string>;

/** Signs and states are plain files: whoever needs one more puts it into the folder. */
function files(folder: string): Drawings {
  const place = new URL(`./${folder}/`, import.meta.url);
  return Object.fromEntries(
    readdirSync(place).map((file) => [
      file.replace('.svg', ''),
      () => readFileSync(new URL(file, place), 'utf8'),
    ]),
  );
}

/** One scene for each station, under its code. */
export const cities: Drawings = { ...javaAndBali, ...sumatraAndBorneo, ...easternIslands, ...abroad };

const sets: readonly Drawings[] = [
  cities,
  brand,
  aircraft,
  cabins,
  cards,
  channels,
  dishes,
  documents,
  hotels,
  moments,
  partners,
  places,
  posters,
  seatMaps,
  { landmarks },
  files('signs'),
  files('states'),
];

/** Every picture that the airline has, by its name in small letters. */
export const drawings: ReadonlyMap<string, () => string> = new Map(
  sets.flatMap((set) => Object.entries(set).map(([name, draw]) => [name.toLowerCase(), draw] as const)),
);
