/*
 * Renders the embeddable grid alone; `MmbMainComponent` brings its own hub and openers, so no
 * `providers` are exported.
 */
import { Component } from '@angular/core';
import { prepareNewBooking } from '../sample-hub';
import { MmbMainComponent } from './mmb-main.component';

@Component({ selector: 'app-extras-embedded', imports: [MmbMainComponent], template: '<app-mmb-main />' })
export default class ExtrasEmbeddedGallery {}

export const prepare = () => prepareNewBooking({ flights: ['Direct'] });
