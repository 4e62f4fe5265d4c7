/*
 * Checks which service codes each passenger is sold with the upgrade: those of the premium class,
 * followed by the earlier purchases that it doesn't replace. `passenger` builds the fees from
 * short strings.
 */
import { sellSsrWithKRV } from './upgrade-requests';

/**
 * Expected first and in this order, since `toEqual` compares positions, too.
 */
const five = ['KRV', 'SBD', 'LKRV', 'KV05', 'KRVM'];

/** Fees are on flight ZV680, unless they name another after an "@". */
function passenger(fees: string[], paxType = 'ADT') {
  return {
    passengerTypeInfos: [{ paxType }],
    passengerFees: fees.map((fee) => {
      // 'MLNG@ZV681' gives the code MLNG on flight ZV681, while 'XB20' alone falls on ZV680.
      const [ssrCode = '', flight = 'ZV680'] = fee.split('@');
      return { ssrCode, flightReference: `${flight} CGKDPS` };
    }),
  };
}

it.each([
  { fees: [['XB20', 'MLNG@ZV681', 'MLRD@ZV6801']], kept: [['XB20']] },
  {
    fees: [
      ['LHX', 'APSL', 'LHLP', 'APHL'],
      ['RZN', 'MLNG'],
    ],
    kept: [['APHL'], ['MLNG']],
  },
  { fees: [['', '', 'XB20'], []], kept: [['XB20'], []] },
  {
    fees: [
      ['LHX', 'XB20', 'XB20'],
      ['LHX', 'LHX'],
    ],
    kept: [['XB20', 'XB20'], []],
  },
])('of the fees $fees, $kept stay beside the premium services', ({ fees, kept }) => {
  const party = fees.map((own) => passenger(own));
  expect(sellSsrWithKRV(party, 'ZV680')).toEqual(kept.map((codes) => [...five, ...codes]));
});

// BPX is dropped on both flights, XB20 and MLNG stay.
it('sells an infant nothing, and keeps what was chosen on either flight of a connection', () => {
  const party = [passenger(['XB20', 'BPX', 'MLNG@ZV12', 'BPX@ZV12']), passenger(['XB20'], 'INF')];
  expect(sellSsrWithKRV(party, 'ZV680 / ZV12')).toEqual([[...five, 'XB20', 'MLNG'], []]);
});
