/** For the gallery: fetches the code and last name of a demo booking from the local airline. */
export async function demoBooking(name: string): Promise<{ code: string; lastName: string }> {
  const answer = await fetch(`/demo/bookings/${name}`);
  if (!answer.ok) throw new Error(`The airline tells of no demo booking "${name}"`);
  return (await answer.json()) as { code: string; lastName: string };
}
