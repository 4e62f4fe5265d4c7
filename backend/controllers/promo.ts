/*
 * Covers promotion codes, promoted flights and perk passes. Promotion codes and passes go through
 * a look-up, `known` or `pass`, which refuses what it can't find, so the handlers go on with
 * values that exist. The flight searches answer an unknown station with an empty list instead.
 * Claims of passes are remembered in `claimed`, which the two claim calls share and which lasts as
 * long as this controller does.
 */
import { type Context, Hono } from 'hono';
import {
  type PerkPass,
  type PerkPassClaimInfo,
  bnvInfoQuerySchema,
  generatePromoSchema,
  pcrQuotaQuerySchema,
  perkPassClaimSchema,
  perkPassQuerySchema,
  promoAvailabilityQuerySchema,
  promoDataQuerySchema,
  promotionCodeSchema,
  travelFairQuerySchema,
} from '../../contract/promo.ts';
import { picture } from '../frame/addresses.ts';
import { promotedFlights, youthFlights } from '../fares/promoted-flights.ts';
import { type Promotion, findPromotion, travelFairCodes } from '../fares/promotions.ts';
import { dayOf } from '../frame/days.ts';
import { refuse } from '../frame/refusal.ts';
import { json, query } from '../frame/validate.ts';
import { findStation } from '../network/stations.ts';
import { claimTicket } from '../reservations/festival-claims.ts';
import { applyPromotion } from '../reservations/promotion.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

export default function promoController({ timetable, reservations, identity }: World): Hono {
  const promo = new Hono().basePath('/api');
  // Each entry is a pass id, a space and the email in lower case, so the same email in capitals
  // counts as the same claim, while a member can still claim other passes.
  const claimed = new Set<string>();

  promo.post('/booking/IsPromotionCodeExist', json(promotionCodeSchema), (context) => {
    const { Signature, PromotionCode } = context.req.valid('json');
    // Nothing is stored by this call: the booking gets the promotion from `ApplyPromotionCode`,
    // which looks the code up again.
    reservations.check(Signature);
    known(PromotionCode);
    return context.json(done);
  });

  promo.post('/booking/ApplyPromotionCode', json(promotionCodeSchema), (context) => {
    const { Signature, PromotionCode } = context.req.valid('json');
    // `known` is evaluated before `applyPromotion` is called, so an unknown code is refused before
    // it can change the booking.
    reservations.edit(Signature, (booking) => applyPromotion(booking, known(PromotionCode)));
    return context.json(done);
  });

  promo.get('/common/CheckPromoCode', query(travelFairQuerySchema), (context) => {
    const { promoCode } = context.req.valid('query');
    // The given code alone is put in capitals, so the entries of `travelFairCodes` must be in
    // capitals to match.
    if (!travelFairCodes.includes(promoCode.toUpperCase()))
      refuse(400, `"${promoCode}" is not a travel-fair code.`);
    return context.json(done);
  });

  promo.get('/promo/GetPromoAvailability', query(promoAvailabilityQuerySchema), (context) => {
    const { flightDate, departure, arrival, promoType } = context.req.valid('query');
    const flies = findStation(departure) && findStation(arrival);
    return context.json(
      flies ? promotedFlights(timetable, promoType, departure, arrival, dayOf(flightDate)) : [],
    );
  });

  promo.get('/promo/GetPromoData', query(promoDataQuerySchema), (context) => {
    const { dep, arr, dotStart, promoType } = context.req.valid('query');
    // The type is compared in capitals, so `youngra` works too; other types get an empty list.
    const flies = findStation(dep) && findStation(arr) && promoType.toUpperCase() === 'YOUNGRA';
    return context.json(flies ? youthFlights(timetable, dep, arr, dayOf(dotStart)) : []);
  });

  promo.get('/promo/GetInfoBNV', query(bnvInfoQuerySchema), (context) =>
    context.json(claimTicket(reservations, context.req.valid('query'))),
  );

  // Codes that come with a boarding pass. The answer lacks them, since the app doesn't read them there.
  for (const call of ['GeneratePromo', 'GeneratePromoV2'])
    promo.post(`/promo/${call}`, json(generatePromoSchema), (context) => {
      reservations.find(context.req.valid('json').pnr);
      return context.json(done);
    });

  // Free tests before a flight ended with the pandemic.
  promo.get('/common/GetKuotaPCR', query(pcrQuotaQuerySchema), (context) => context.json(0));

  promo.get('/common/GetPerkPass', query(perkPassQuerySchema), (context) =>
    context.json(pass(context.req.valid('query').Id)),
  );
  promo.get('/common/GetClaimPerkPass', query(perkPassClaimSchema), (context) => {
    const { Email, PerkPassId } = context.req.valid('query');
    checkMember(context, Email);
    // Must build the same key as `ClaimPerkPass`. A claimed pass isn't refused here: it is
    // described with this flag set to false.
    const isAvailableToClaim = !claimed.has(`${PerkPassId} ${Email.toLowerCase()}`);
    return context.json({
      ...pass(PerkPassId),
      email: Email,
      isAvailableToClaim,
    } satisfies PerkPassClaimInfo);
  });
  promo.post('/common/ClaimPerkPass', json(perkPassClaimSchema), (context) => {
    const { Email, PerkPassId } = context.req.valid('json');
    checkMember(context, Email);
    // `pass` comes first, so an unknown pass id is refused before the claims are looked at.
    const claim = `${pass(PerkPassId).perkPassId} ${Email.toLowerCase()}`;
    if (claimed.has(claim)) refuse(400, 'You have claimed this benefit already.');
    // No `await` stands between the test and this line, so two requests at once can't both pass
    // the test.
    claimed.add(claim);
    return context.json(done);
  });

  /** Refuses to let anybody use up another member's benefit. */
  function checkMember(context: Context, email: string): void {
    // Without a signed-in member the left side is undefined, which differs from any email, so such
    // a request is refused too.
    if (identity.member(context)?.profile.email.toLowerCase() !== email.toLowerCase())
      refuse(400, 'Members claim their benefits themselves.');
  }

  return promo;
}

function known(code: string): Promotion {
  return findPromotion(code) ?? refuse(400, `There is no promotion code "${code}".`);
}

const perkPasses: readonly PerkPass[] = [
  {
    perkPassId: 'PERK-KOPI',
    merchantCode: 'KPS',
    merchantName: 'Kopi Senja',
    campaignName: 'Sky Coffee',
    description: 'Coffee bar at Soekarno-Hatta, Terminal 3',
    benefit: 'Off any drink on the day of your flight',
    valueBenefit: '25%',
    content: '',
    url: picture('dish-coffee'),
    validityCheck: 'FLIGHT_DATE',
    validityMeasurement: '1',
    validityUnit: 'DAY',
  },
];

/**
 * The id must match exactly, capitals included.
 */
function pass(id: string): PerkPass {
  return perkPasses.find(({ perkPassId }) => perkPassId === id) ?? refuse(400, 'This pass is not known.');
}
