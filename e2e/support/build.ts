/*
 * Waits for `buildWhenStale`, so a failed build also fails the caller.
 */
import { buildWhenStale } from '../../scripts/fresh-build.ts';

export default async function build(): Promise<void> {
  await buildWhenStale();
}
