/** A station's name as the airline writes it, "Denpasar, Bali (I Gusti Ngurah Rai)", in its two parts. */
export function placeOf(name: string | null | undefined): { city: string; airport: string } {
  const [, city, airport] = /^(.+?) \((.+)\)$/.exec(name ?? '') ?? [];
  return { city: city ?? name ?? '', airport: airport ?? name ?? '' };
}
