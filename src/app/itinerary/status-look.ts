const looks = new Map([
  ['confirm', ''],
  ['confirmed', ''],
  ['hold', 'amber'],
]);

/** The colour of a booking's status, as a list ("Hold") or its own page ("HOLD") writes it. What has ended is grey. */
export const statusLook = (status: string) => looks.get(status.toLowerCase()) ?? 'grey';
