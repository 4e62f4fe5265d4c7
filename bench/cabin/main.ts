import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { Logger } from '../../src/app/core/log/logger';
import { provideCore } from '../../src/app/core/provide-core';
import * as seatSelection from '../../src/app/seats/gallery/seat-selection.gallery';
import { AppComponent } from '../../src/app/shell/app.component';
import { routeOf } from '../../src/app/shell/gallery/entry-route';
import { provideKit } from '../../src/app/shell/provide-kit';

// The app with the seat selection for its only page, optimised like the real one, whose build has no gallery.
// The bench and the seats' journeys use it for as long as no page of the app leads to the seats.

// As in a deployment; the local settings would write every step into the console.
Logger.enableProductionMode();

bootstrapApplication(AppComponent, {
  providers: [provideKit(), provideCore(), provideRouter([routeOf(seatSelection)])],
}).catch(console.error);
