import { buildWhenStale } from '../../scripts/fresh-build.ts';

export default buildWhenStale;
