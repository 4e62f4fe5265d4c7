import { buildWhenStale } from '../../scripts/fresh-build.ts';

export default async function build(): Promise<void> {
  await Promise.all([buildWhenStale('app'), buildWhenStale('cabin')]);
}
