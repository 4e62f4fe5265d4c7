/*
 * Shows prices and route lines on their own; the template holds all the samples.
 */
import { Component } from '@angular/core';
import { PriceComponent } from '../price.component';
import { RouteLineComponent } from '../route-line.component';

@Component({
  selector: 'app-flights-gallery',
  imports: [PriceComponent, RouteLineComponent],
  templateUrl: './flights.gallery.html',
})
export class FlightsGallery {}
