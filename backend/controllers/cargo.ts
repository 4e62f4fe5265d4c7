/*
 * Serves the insurance of air cargo, from the lookup of a shipment to the payment of its cover.
 * The JSON calls find a shipment by its waybill and choose a package for it; the gateway routes
 * then show and pay the insurance by its payment id. All routes that deal with shipments or
 * insurances share one desk, made with the controller.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  type CargoDataResponse,
  type CargoPackages,
  cargoItineraryQuerySchema,
  cargoPackagesSchema,
  cargoQuerySchema,
  saveCargoInsuranceSchema,
} from '../../contract/cargo.ts';
import { CargoDesk } from '../cargo/cargo-desk.ts';
import { gatewayScript, insuranceBill, insuranceRefusal } from '../cargo/gateway-pages.ts';
import { refuse } from '../frame/refusal.ts';
import { form, json, query } from '../frame/validate.ts';
import type { World } from '../world.ts';

const payFormSchema = z.strictObject({ paymentId: z.string(), backUrl: z.string() });
/**
 * The page's address carries the merchant key as well, while the form that pays is posted without
 * it. Both schemas are strict, so an extra field fails the validation.
 */
const frameQuerySchema = payFormSchema.extend({ key: z.string() });

/** Insures cargo. Shippers have no account: the number of the air waybill is enough. */
export default function cargoController({ clock, timetable, config }: World): Hono {
  const cargo = new Hono();
  const desk = new CargoDesk(clock, timetable);

  cargo.get('/api/cargo/GetDataCargo', query(cargoQuerySchema), (context) => {
    const shipment = desk.find(context.req.valid('query').AwbNo);
    // An unknown waybill is an ordinary answer here, status 0 without data, whereas the two calls
    // below refuse it through known().
    if (!shipment) return context.json({ statusCode: 0 });
    return context.json({ statusCode: 1, data: desk.describe(shipment) } satisfies CargoDataResponse);
  });

  cargo.post('/api/cargo/GetPackageInsurance', json(cargoPackagesSchema), (context) =>
    context.json({
      data: desk.packagesFor(known(context.req.valid('json').awbNo)),
    } satisfies CargoPackages),
  );

  cargo.post('/api/cargo/SaveInsuraceCargo', json(saveCargoInsuranceSchema), (context) => {
    const { awbNo, packageName } = context.req.valid('json');
    return context.json(desk.choose(known(awbNo), packageName));
  });

  cargo.get('/api/cargo/GetCargoItinerary', query(cargoItineraryQuerySchema), (context) => {
    // The id is that of an insurance, not a waybill; the shipment is reached through it.
    const insurance = desk.insurance(context.req.valid('query').id);
    const data = desk.describe(insurance.shipment, insurance);
    return context.json({ statusCode: 1, data } satisfies CargoDataResponse);
  });

  cargo.get('/gateway/cargo/script.js', (context) =>
    context.body(gatewayScript, 200, { 'Content-Type': 'text/javascript' }),
  );

  cargo.get('/gateway/cargo', query(frameQuerySchema), (context) => {
    const { key, paymentId, backUrl } = context.req.valid('query');
    // Comes before the insurance is looked up, so a wrong key gives the same page whatever the
    // payment id.
    if (key !== config.espayKey) return context.html(insuranceRefusal('This merchant is not known.'), 400);
    const insurance = desk.insurance(paymentId);
    const obstacle = desk.obstacle(insurance);
    if (obstacle) return context.html(insuranceRefusal(obstacle), 400);
    return context.html(insuranceBill(insurance, ownPage(backUrl)));
  });

  cargo.post('/gateway/cargo', form(payFormSchema), (context) => {
    const { paymentId, backUrl } = context.req.valid('form');
    desk.pay(desk.insurance(paymentId));
    // Status 303 makes the browser fetch the return page with GET, so a reload there doesn't post
    // the payment again.
    return context.redirect(ownPage(backUrl), 303);
  });

  function known(awbNo: string) {
    return desk.find(awbNo) ?? refuse(400, `There is no shipment ${awbNo}.`);
  }

  /** Refuses all return addresses but the one that the merchant has registered. */
  function ownPage(backUrl: string): string {
    // The question mark pins the end of the registered address: if that ends in `/back`, then
    // `/back?id=1` passes, while `/backup?id=1` and a bare `/back` are refused.
    return backUrl.startsWith(`${config.backUrlEspay}?`)
      ? backUrl
      : refuse(400, 'This return address is not known.');
  }

  return cargo;
}
