/*
 * Shows small interface pieces drawn with the app's own icon component, whose registry the
 * constructor fills with the SVG texts imported here.
 */
import { Component } from '@angular/core';
import alertCircleOutline from 'ionicons/svg/alert-circle-outline.svg' with { loader: 'text' };
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import happyOutline from 'ionicons/svg/happy-outline.svg' with { loader: 'text' };
import optionsOutline from 'ionicons/svg/options-outline.svg' with { loader: 'text' };
import sparklesOutline from 'ionicons/svg/sparkles-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../icon/icon.component';

@Component({
  selector: 'app-pieces-samples',
  imports: [IconComponent],
  templateUrl: './pieces.samples.html',
})
export class PiecesSamples {
  constructor() {
    // The property names matter: alertCircleOutline is stored as "alert-circle-outline", so
    // renaming an import also changes the name that a template must use.
    addIcons({
      alertCircleOutline,
      briefcaseOutline,
      chevronForwardOutline,
      happyOutline,
      optionsOutline,
      sparklesOutline,
    });
  }
}
