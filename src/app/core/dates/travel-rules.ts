const refusedStations = 'BDO BWX CGK DPS HLP JOG MLG PWL SOC SUB YIA SRG MDC'.split(' ');

/** Whether the journey begins or ends at one of the refused stations. */
export function isNotAllowedStation(from: string, to: string): boolean {
  return [from, to].some((code) => refusedStations.includes(code.toUpperCase()));
}

/** The rows, as text, whose seats come with a notice on some aircraft. */
export function isExceptionalSeat(row: string): boolean {
  return row === '11' || row === '15';
}
