/*
 * Gallery entry for the e-statement page, filled from the uploaded documents of the demo booking
 * "healthTests".
 */
import { STATEMENT_HANDOVER, statementsOf } from '../handovers';
import { handOver } from './hand-over';

export { EstatementItinComponent as default } from '../estatement-itin.component';
export const prepare = handOver(STATEMENT_HANDOVER, 'healthTests', ({ booking }) => statementsOf(booking));
