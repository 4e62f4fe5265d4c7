/*
 * Plays through payments that fail because the booking, its extras or the session changed after
 * the payment step was shown. A typical test signs in, prepares a purchase, shows the step,
 * changes the simulated airline's world and only then presses the button. It then checks what the
 * traveller is told and which page opens. The order matters, since the step has to start from a
 * state that is out of date by the time of the press. `heldBooking` carries the booking's code to
 * the failure report, which decides between the itinerary and a new start.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { useAirline } from '../../../testing/airline';
import {
  buySeat,
  faults,
  sampleStep,
  showStep,
  signIn,
  type StepName,
  steps,
} from '../../../testing/payment-step';
import { arrivesAt, openOtherSession } from '../../../testing/visitor';
import { SamplePurchase } from '../sample-purchase';
import { heldBooking } from './held-booking';

const airline = useAirline();

/** Shows the step for a booking that was held before, and returns the booking's code with it. */
async function showHeld(name: StepName) {
  await signIn('guest');
  // `isHeld` gives the purchase a record locator, which the failure report takes as the sign that
  // the whole booking is still to be paid.
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'], isHeld: true });
  const code = purchase.recordLocator!;
  heldBooking.note(code);
  await sampleStep().flight(steps[name].channel, {}, purchase);
  return { code, step: showStep(name) };
}

describe('a held booking', () => {
  // Each fate pairs what happens to the booking with the message it must lead to. The second moves
  // the clock by four hours.
  const closed = {
    'was paid elsewhere': [
      (code: string) => airline().world.reservations.pay(code, 'card'),
      /is paid already/,
    ],
    'has lapsed': [() => airline().world.clock.advance(4 * 3_600_000), /err.itinerary.expired/],
  } as const;

  it.each(
    (['card', 'wallet', 'onlineDebit'] as const).flatMap((name) =>
      Object.keys(closed).map((fate) => [fate as keyof typeof closed, name] as const),
    ),
  )('%s: paying it by %s says so, and leads to it', async (fate, name) => {
    const { code, step } = await showHeld(name);
    const [happens, reason] = closed[fate];
    // Happens after the step is shown and before the press, so the page still takes the booking
    // for one that can be paid.
    happens(code);
    await step.press();
    expect(step.toasts()).toEqual([expect.stringMatching(reason)]);
    await arrivesAt(`/public-itinerary?pnr=${code}`);
  });

  it.each(['fails', 'loses its answer'])(
    'that was paid elsewhere is not to be paid by other means when the gateway %s',
    async (fault) => {
      // The payment elsewhere and the gateway's fault come together. The report has to look the
      // booking up, since the fault alone would suggest trying another way to pay.
      const { code, step } = await showHeld('card');
      airline().world.reservations.pay(code, 'card');
      airline().faults.add(faults[fault]!('EWalletPayment'));
      await step.press();
      // Other messages are allowed here; what must not appear is the advice to pay by other means,
      // which could make the traveller pay twice.
      expect(step.toasts().filter((said) => said.includes('select other payment'))).toEqual([]);
      await arrivesAt(`/public-itinerary?pnr=${code}`);
    },
  );
});

describe('new extras of a paid booking', () => {
  async function showExtras(name: StepName = 'card') {
    await signIn('guest');
    // A hand-over with extras leaves out the code of their booking, which the session knows.
    const purchase = await TestBed.inject(SamplePurchase).flight(
      { recordLocator: null },
      { flights: ['Direct'], isHeld: true },
    );
    // With no code in the hand-over itself, it is taken from the booking's data and noted for the
    // session, so the report can still find the itinerary.
    const code = purchase.dataBooking!.bookingInfo.booking.recordLocator;
    heldBooking.note(code);
    // The booking is paid before the seat is added, so the seat alone is left to pay.
    airline().world.reservations.pay(code, 'card');
    await buySeat(airline().world, purchase);
    await sampleStep().flight(steps[name].channel, {}, purchase);
    return { code, step: showStep(name) };
  }

  // The refusal with a message is quoted in the airline's words, while the 503 has none to quote
  // and gets the general text.
  it.each([
    ['refused', { status: 400, body: { statusMessage: 'Not by card today.' } }, 'Not by card today.'],
    ['without an answer', { status: 503 }, 'Something went wrong. please select other payment'],
  ])('stay in sight when they are %s', async (_, fault, says) => {
    const { step } = await showExtras();
    airline().faults.add({ path: 'BookingCommitPWA', ...fault });
    await step.press();
    expect(step.toasts()).toEqual([says]);
    // The address is unchanged: the extras can still be paid in another way, so the traveller
    // stays on the step.
    expect(TestBed.inject(Router).url).toBe('/');
  });

  it.each(Object.keys(steps) as StepName[])(
    'are missed, and nothing is asked for, when they have waited too long to be paid by %s',
    async (name) => {
      const { code, step } = await showExtras(name);
      // After two and a half hours the extras are gone, though the booking they belong to was paid
      // and still has an itinerary to go to.
      airline().world.clock.advance(2.5 * 3_600_000);
      await openOtherSession();
      await step.press();
      // The second list shows that no window was opened, so the traveller isn't asked to pay for
      // extras that no longer exist.
      expect([step.toasts(), step.windows.mock.calls]).toEqual([['payment.extras_gone'], []]);
      await arrivesAt(`/public-itinerary?pnr=${code}`);
    },
  );

  it('lead back to it once another device has changed it', async () => {
    const { code, step } = await showExtras();
    const { clock, reservations } = airline().world;
    clock.advance(60_000);
    // Holding a copy a minute later and paying it stands for the other device's change, which the
    // step in this session knows nothing about.
    reservations.hold(structuredClone(reservations.find(code)));
    reservations.pay(code, 'cashier');
    await step.press();
    expect(step.toasts()).toEqual([expect.stringMatching(/^Somebody else has changed/)]);
    await arrivesAt(`/public-itinerary?pnr=${code}`);
  });
});

// No booking is held here, so the report can't lead to an itinerary. A flight goes back to the
// start of its host's road and a membership to its own page.
it.each([
  ['flight', 3.5, '/public/bookcustomer'],
  ['membership', 25, '/valesport'],
] as const)(
  'leads to a new start when the payment of a %s was left open for %d hours',
  async (what, hours, start) => {
    await signIn('guest');
    heldBooking.note('');
    await sampleStep()[what]('card');
    const step = showStep('card');
    airline().world.clock.advance(hours * 3_600_000);
    await openOtherSession();
    await step.press();
    // The wording depends on which part of the purchase is found missing, so either message will
    // do.
    expect(step.toasts()).toEqual([
      expect.stringMatching(/^(This session holds no flights|The booking session has ended)/),
    ]);
    await arrivesAt(start);
  },
);

// Paying in full and then taking 100,000 off the recorded payment leaves an amount open on a
// booking that is otherwise paid. After 25 hours and a new session the payment can't go on, but
// the noted code still leads to the itinerary instead of a new start.
it('leads to the itinerary when what is new on a booking was left unpaid until its session was over', async () => {
  const { code, step } = await showHeld('card');
  const { clock, reservations } = airline().world;
  reservations.pay(code, 'card');
  reservations.amend(code, ({ payments }) => (payments[0]!.amount -= 100_000));
  clock.advance(25 * 3_600_000);
  await openOtherSession();
  await step.press();
  await arrivesAt(`/public-itinerary?pnr=${code}`);
});
