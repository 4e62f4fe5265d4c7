/*
 * Checks what a shipper reads of a shipment and which packages are on offer. Both tests render a
 * component with the same uninsured shipment and compare the visible texts.
 */
import type { CargoDataResponse } from 'contract/cargo';
import { provideTranslateService } from '@ngx-translate/core';
import { TestBed } from '@angular/core/testing';
import { show } from '../../../testing/show';
import { BuyInsuranceComponent } from './buy-insurance.component';
import { DetailCargoInsuranceComponent } from './detail-cargo-insurance.component';

/**
 * Has no insuranceData, to exercise the fallbacks. The blank before the booking date is deliberate
 * input: the date must still come out as January 5, 2024.
 */
const DataCargo: CargoDataResponse = {
  data: {
    cargoGetSMKData: {
      awbNo: '126-1',
      bookingDate: ' 05-01-2024',
      commodityCode: 'FISH',
      chargeableWeight: '12',
      status: 'Received',
      nta: 1_234_567.5,
      tariffRate: 9000,
      agentName: 'Nusantara',
      agentCode: 'NSC',
      flownDate: '31-12-2024',
      originCity: 'Jakarta',
      destinationCity: 'Denpasar',
      flightNo: 'ZV100',
    },
    journeyData: { stationArrivalName: 'Soekarno-Hatta', stationDepartureName: 'Ngurah Rai' },
  },
};

beforeEach(() => TestBed.configureTestingModule({ providers: [provideTranslateService()] }));

it('describes a shipment without an insurance', async () => {
  const { read, element } = await show(DetailCargoInsuranceComponent, { DataCargo });
  // One entry per row, in the order of the groups. The last four belong to the missing insurance:
  // three dashes and an amount without a figure.
  expect(read('dd').join(' | ')).toBe(
    '126-1 | January 5, 2024 | 12 | Received | IDR 1,234,567.5 | IDR 9,000 | NSC | - | - | - | IDR -',
  );
  expect(element.textContent).toContain('flight at December 31, 2024');
});

it('offers all packages but those of thirty days, and tells which is picked', async () => {
  const full = { name: 'Full', total_cost: 87_000 };
  const PriceList = { data: [{ name: 'Basic', total_cost: 1000 }, { name: 'Top30X', total_cost: 1 }, full] };
  const { fixture, read, tap } = await show(BuyInsuranceComponent, { DataCargo, PriceList });
  const picked = vi.fn();
  fixture.componentInstance.priceSelected.subscribe(picked);
  expect(read('label > span > b')).toEqual(['Basic', 'Full']);
  // The index counts the offered packages, not the given ones: "Top30X" is filtered out, so 1 is
  // "Full", although it stands third in PriceList.
  await tap('input', 1);
  expect(picked.mock.calls).toEqual([[{ selectedPrice: full }]]);
});
