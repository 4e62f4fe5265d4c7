/*
 * Answers two calls whose body is validated in two steps: `json` checks the common envelope, then
 * `check` applies the call's own schema to `parameter.data`. Both look members up by email in the
 * `halcyraMiles` register, so an email that is found there can't be enrolled again.
 */
import { Hono } from 'hono';
import { enrollmentSchema, loyaltyApiRequestSchema, memberValidationSchema } from '../../contract/loyalty.ts';
import { check, json } from '../frame/validate.ts';
import { halcyraMilesCard } from '../identity/cards.ts';
import { hashPassword } from '../identity/secrets.ts';
import type { World } from '../world.ts';
import { failure, success } from './shared/loyalty-answers.ts';

/** Enrolment in HalcyraMiles, the parent group's programme, and the look-up of its members. */
export default function lumoraController({ identity: { halcyraMiles }, clock }: World): Hono {
  const lumora = new Hono().basePath('/api/lumora');

  lumora.post('/membervalidate', json(loyaltyApiRequestSchema), (context) => {
    const { email } = check(memberValidationSchema, context.req.valid('json').parameter.data);
    const member = halcyraMiles.find(email);
    // An unknown email isn't an error here: it gets a success answer with an empty list.
    return context.json(success(member ? [{ email, status: member.active ? 'ACTIVE' : 'INACTIVE' }] : []));
  });

  lumora.post('/enrollment', json(loyaltyApiRequestSchema), (context) => {
    // Takes the password out of the form, so that `person` is stored without it and just its hash
    // is kept.
    const { password, ...person } = check(enrollmentSchema, context.req.valid('json').parameter.data);
    if (halcyraMiles.find(person.email))
      return context.json(failure('The email address has a card already.'));
    const name = `${person.firstName} ${person.lastName}`;
    const card = halcyraMilesCard(person.email, name, clock.now());
    halcyraMiles.add({ person, password: hashPassword(password), active: true, card });
    return context.json(success([{ cardnumber: card.cardNumber }]));
  });

  return lumora;
}
