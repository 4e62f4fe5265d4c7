/** Like `Promise.all`, but fails only once every call has ended, so that the next try can't overtake one of them. */
export async function allEnded<Calls extends readonly Promise<unknown>[] | []>(calls: Calls) {
  await Promise.allSettled(calls);
  return Promise.all(calls);
}
