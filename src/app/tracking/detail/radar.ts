/** The radar's page for a flight such as "ZV 80", which it calls "080". Undefined for a text without a number. */
export function radarAddress(urlFlightRadar: string, flightNo: string): string | undefined {
  const number = flightNo.split(' ')[1]?.trim();
  if (!number) return undefined;
  return urlFlightRadar + encodeURIComponent(number.length === 2 ? `0${number}` : number);
}
