/*
 * Offers samples of prices and route lines as a block that the building blocks gallery embeds.
 */
import { Component } from '@angular/core';
import { PriceComponent } from '../price.component';
import { RouteLineComponent } from '../route-line.component';

@Component({
  selector: 'app-flights-samples',
  imports: [PriceComponent, RouteLineComponent],
  templateUrl: './flights.samples.html',
})
export class FlightsSamples {}
