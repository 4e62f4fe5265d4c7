/** For the gallery: how to find one of the local airline's demo bookings. Only in development does it tell. */
export async function demoBooking(name: string): Promise<{ code: string; lastName: string }> {
  const answer = await fetch(`/demo/bookings/${name}`);
  if (!answer.ok) throw new Error(`The airline tells of no demo booking "${name}"`);
  return (await answer.json()) as { code: string; lastName: string };
}
