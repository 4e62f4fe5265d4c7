/*
 * A static page with a single heading and no state, inputs or handlers.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

@Component({
  selector: 'app-welcome',
  imports: [IonContent],
  template: '<ion-content><h1>Navira</h1></ion-content>',
})
export class WelcomeComponent {}
