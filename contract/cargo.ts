// Air cargo: shipments by their air waybill, and their insurance.
import { z } from 'zod';

/** GET /api/cargo/GetDataCargo */
export const cargoQuerySchema = z.strictObject({ AwbNo: z.string() });

export interface CargoDataResponse {
  /** 0 when there is no shipment of that number; then nothing else counts. */
  statusCode?: number;
  data: CargoData;
}
export interface CargoData {
  cargoGetSMKData: CargoShipment;
  /** Absent while the shipment has none. */
  insuranceData?: CargoInsurance | null;
  /** The two are swapped: the "arrival" is where the flight leaves. */
  journeyData: { stationArrivalName: string; stationDepartureName: string };
}
export interface CargoShipment {
  awbNo: string;
  /** DD-MM-YYYY */
  bookingDate: string;
  commodityCode: string;
  /** With its unit. */
  chargeableWeight: string;
  status: string;
  /** Rupiah: the freight charge, and the rate per kilogram. */
  nta: number;
  tariffRate: number;
  agentName: string;
  agentCode: string;
  /** DD-MM-YYYY */
  flownDate: string;
  originCity: string;
  destinationCity: string;
  flightNo: string;
}
export interface CargoInsurance {
  policyInsuranceNo: string;
  /** Ours: "Paid" once it is. */
  paymentStatus: string;
  namePriceInsurance: string;
  /** Rupiah. */
  amount: number;
}

/** POST /api/cargo/GetPackageInsurance */
export const cargoPackagesSchema = z.strictObject({ awbNo: z.string() });
export type CargoPackagesRequest = z.infer<typeof cargoPackagesSchema>;
export interface CargoPackages {
  data: CargoInsurancePackage[];
}
export interface CargoInsurancePackage {
  name: string;
  /** Rupiah. */
  total_cost: number;
}

/** POST /api/cargo/SaveInsuraceCargo, spelled so. The airline knows what the package costs. */
export const saveCargoInsuranceSchema = z.strictObject({ awbNo: z.string(), packageName: z.string() });
export type SaveCargoInsuranceRequest = z.infer<typeof saveCargoInsuranceSchema>;
export interface SavedCargoInsurance {
  /** With hyphens. The payment goes by the same id without them. */
  id: string;
}

/** GET /api/cargo/GetCargoItinerary, by the id of a payment. */
export const cargoItineraryQuerySchema = z.strictObject({ id: z.string() });
