/** How many rooms, and for how many guests. */
export interface HotelParty {
  Room: number;
  Guest: number;
}

const mostRooms = 8;
const mostGuests = 32;
/** The counter goes beyond what can be booked, so that `hotelPartyFault` can tell the traveller the limit. */
const counterEnd = 50;

/** Whether a counter may go up or down. Each room needs a guest. */
const mayChange: Record<keyof HotelParty, Record<1 | -1, (party: HotelParty) => boolean>> = {
  Room: {
    [-1]: ({ Room }) => Room > 1,
    1: ({ Room, Guest }) => Room < Guest && Room < mostRooms,
  },
  Guest: {
    [-1]: ({ Room, Guest }) => Guest > 1 && Guest > Room,
    1: ({ Guest }) => Guest < counterEnd,
  },
};

/** Returns the changed record, or the same one if the counter can't go further. */
export function changeParty(party: HotelParty, what: keyof HotelParty, by: 1 | -1): HotelParty {
  return mayChange[what][by](party) ? { ...party, [what]: party[what] + by } : party;
}

/** Returns why these guests can't be booked, or undefined if they can. */
export function hotelPartyFault({ Room, Guest }: HotelParty): string | undefined {
  if (Room < 1 || Guest < 1) return 'Minimal 1 Guest and 1 Room';
  if (Guest > Room) return Guest > 2 * Room ? '1 Room Maximal 2 Adult' : undefined;
  if (Room > mostRooms) return 'Max Room is 8';
  return Guest > mostGuests ? 'Max Guest is 32' : undefined;
}
