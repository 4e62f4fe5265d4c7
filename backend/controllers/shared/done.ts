import type { Acknowledgement } from '../../../contract/wire.ts';

/** The answer of calls that return no data. */
export const done: Acknowledgement = { statusCode: 200, statusMessage: 'SUCCESS' };
