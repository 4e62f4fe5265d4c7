import type { Acknowledgement } from '../../../contract/wire.ts';

/** The answer of a call that only does something. */
export const done: Acknowledgement = { statusCode: 200, statusMessage: 'SUCCESS' };
