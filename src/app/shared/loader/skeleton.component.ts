import { Component, input } from '@angular/core';
import { PictureComponent } from '../picture.component';

export type SkeletonKind =
  'SCHEDULE_PAGE' | 'ONE_LIST' | 'ON_PROCESS' | 'PROCESS_COMPLETE' | 'VALESPORT_HOME' | 'REDEEM_LIST';

/** A grey placeholder with the shape of the page that is loading. */
@Component({
  selector: 'app-skeleton',
  imports: [PictureComponent],
  templateUrl: './skeleton.component.html',
  styleUrl: './skeleton.component.css',
})
export class SkeletonComponent {
  readonly kind = input.required<SkeletonKind>();
  protected readonly three = [1, 2, 3];
}
