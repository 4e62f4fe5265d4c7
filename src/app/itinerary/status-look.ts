const looks = new Map([
  ['confirm', ''],
  ['confirmed', ''],
  ['hold', 'amber'],
]);

/** The colour of a booking's status, in any letter case. Statuses of ended bookings are grey. */
export const statusLook = (status: string) => looks.get(status.toLowerCase()) ?? 'grey';
