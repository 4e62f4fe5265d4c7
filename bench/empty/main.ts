import { Component } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { IonApp, IonContent, IonRouterOutlet, provideIonicAngular } from '@ionic/angular';

// The smallest app with Angular and Ionic: one page in one outlet. Navira is measured against it.

@Component({
  selector: 'app-empty',
  imports: [IonContent],
  template: '<ion-content><h1>Where are you flying next?</h1></ion-content>',
})
export class EmptyPage {}

@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: '<ion-app><ion-router-outlet /></ion-app>',
})
export class Root {}

bootstrapApplication(Root, {
  providers: [provideIonicAngular({ mode: 'md' }), provideRouter([{ path: '', component: EmptyPage }])],
}).catch(console.error);
