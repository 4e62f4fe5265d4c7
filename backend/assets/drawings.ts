import { type Drawings, files, shipped } from './files.ts';
import { aircraft } from './pictures/aircraft.ts';
import { cards } from './pictures/cards.ts';
import { channels } from './pictures/channels.ts';
import { abroad } from './pictures/cities-abroad.ts';
import { easternIslands } from './pictures/cities-eastern-islands.ts';
import { javaAndBali } from './pictures/cities-java-and-bali.ts';
import { sumatraAndBorneo } from './pictures/cities-sumatra-and-borneo.ts';
import { dishes } from './pictures/dishes.ts';
import { documents } from './pictures/documents.ts';
import { hotels } from './pictures/hotels.ts';
import { lounges } from './pictures/lounges.ts';
import { moments } from './pictures/moments.ts';
import { places } from './pictures/places.ts';
import { posters } from './pictures/posters.ts';
import { seatMaps } from './pictures/seat-maps.ts';

/** One scene for each station, under its code. */
export const cities: Drawings = { ...javaAndBali, ...sumatraAndBorneo, ...easternIslands, ...abroad };

/** All of the airline's pictures, by their names in lower case. */
export const drawings: ReadonlyMap<string, () => string> = new Map(
  [
    cities,
    aircraft,
    cards,
    channels,
    dishes,
    documents,
    hotels,
    lounges,
    moments,
    places,
    posters,
    seatMaps,
    files('signs'),
    files('states'),
    shipped,
  ].flatMap((set) => Object.entries(set).map(([name, draw]) => [name.toLowerCase(), draw] as const)),
);
