/*
 * Shows one shipment with its insurance packages and passes the picked one up to the parent. Both
 * the shipment and the prices come in as inputs; the prices may arrive later, and the derived list
 * is undefined until then. Packages whose name contains "30" are filtered out before the template
 * sees them. The choice itself isn't kept here, only emitted.
 */
import { Component, computed, input, type OnInit, output } from '@angular/core';
import type { CargoDataResponse, CargoInsurancePackage, CargoPackages } from 'contract/cargo';
import { Logger } from '../../core/log/logger';
import { injectSheets } from '../../core/overlays/sheets';
import { WaitingComponent } from '../../shared/loader/waiting.component';
import { PictureComponent } from '../../shared/picture.component';
import { PriceComponent } from '../../shared/price.component';
import { PopupCargoComponent, type PopupCargoData } from './popup-cargo.component';

const log = new Logger('BuyInsuranceComponent');

/** A shipment, and the packages that insure it. */
@Component({
  selector: 'app-buy-insurance',
  imports: [PictureComponent, PriceComponent, WaitingComponent],
  templateUrl: './buy-insurance.component.html',
  styleUrls: ['../../shared/forms/choice-card.css', './buy-insurance.component.css'],
})
export class BuyInsuranceComponent implements OnInit {
  readonly #sheets = injectSheets();

  readonly DataCargo = input.required<CargoDataResponse>();
  /** Undefined while it is loading. */
  readonly PriceList = input<CargoPackages>();
  readonly priceSelected = output<{ selectedPrice: CargoInsurancePackage }>();

  protected readonly cargo = computed(() => this.DataCargo().data.cargoGetSMKData);
  /** The thirty-day packages aren't sold here. */
  protected readonly packages = computed(() =>
    this.PriceList()?.data.filter(({ name }) => !name.includes('30')),
  );

  /**
   * Not done in the constructor, since a required input can't be read before it has been set. The
   * prices may still be undefined at this point.
   */
  ngOnInit(): void {
    log.debug(this.DataCargo(), this.PriceList());
  }

  /**
   * "DETAIL" is the type for which the sheet renders the shipment. The key Data has to match the
   * name of the sheet component's input.
   */
  protected checkMyCargo(): void {
    const Data: PopupCargoData = { type: 'DETAIL', data: this.DataCargo() };
    void this.#sheets.open(PopupCargoComponent, { Data });
  }

  protected selectPrice(selectedPrice: CargoInsurancePackage): void {
    this.priceSelected.emit({ selectedPrice });
  }
}
