/*
 * Turns the raw answer about a shipment into titled groups of label and value. The computed groups
 * follow the input, and the template walks them in two levels: first the groups, then the rows of
 * each. Amounts and dates are already formatted as text at that point.
 */
import { Component, computed, input } from '@angular/core';
import type { CargoDataResponse } from 'contract/cargo';
import { PictureComponent } from '../../shared/picture.component';
import { RouteLineComponent } from '../../shared/route-line.component';
import { longDate, rupiah } from './cargo-texts';

/** All that is known of a shipment, its insurance and its flight. */
@Component({
  selector: 'app-detail-cargo-insurance',
  imports: [PictureComponent, RouteLineComponent],
  templateUrl: './detail-cargo-insurance.component.html',
  styles: `
    :host {
      display: contents;
    }
    .commodity {
      font-size: var(--t-l);
    }
    dl > div {
      display: flex;
      justify-content: space-between;
      gap: var(--s4);
    }
    dt {
      color: var(--ink-2);
    }
    dd {
      font-weight: 700;
      text-align: end;
      overflow-wrap: anywhere;
    }
  `,
})
export class DetailCargoInsuranceComponent {
  readonly DataCargo = input.required<CargoDataResponse>();

  protected readonly cargo = computed(() => this.DataCargo().data.cargoGetSMKData);
  protected readonly journey = computed(() => this.DataCargo().data.journeyData);
  /**
   * The order of the keys is the order on the page. Values must be strings, which the satisfies
   * clause checks. The agent's row uses the agent's name as its label, so that label is data and
   * not a fixed text.
   */
  protected readonly sections = computed(() => {
    const { awbNo, bookingDate, chargeableWeight, status, nta, tariffRate, agentName, agentCode } =
      this.cargo();
    // May be missing for a shipment without an insurance. Its texts then fall back to "-", and the
    // undefined amount becomes "IDR -".
    const insurance = this.DataCargo().data.insuranceData;
    return {
      'Order Details': { 'No SMU': awbNo, 'Booking Date': longDate(bookingDate) },
      'Package Detail': {
        'Charge Weight': chargeableWeight,
        Status: status,
        'Cargo Price': rupiah(nta),
        'Price/KG': rupiah(tariffRate),
      },
      'Agent Information': { [agentName]: agentCode },
      'Insurance Information': {
        'No Polis': insurance?.policyInsuranceNo ?? '-',
        Status: insurance?.paymentStatus ?? '-',
        'Insurance Name': insurance?.namePriceInsurance ?? '-',
        Price: rupiah(insurance?.amount),
      },
    } satisfies Record<string, Record<string, string>>;
  });
  /**
   * Held as a field because a template can't reach globals such as Object. This one splits the
   * groups, the next one the rows within a group.
   */
  protected readonly entries = Object.entries<Record<string, string>>;
  protected readonly facts = Object.entries<string>;
  protected readonly longDate = longDate;
}
