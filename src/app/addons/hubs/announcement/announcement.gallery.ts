/*
 * Renders the announcement letter by itself, without inputs, in an element with the class
 * `screen`.
 */
import { Component } from '@angular/core';
import { AnnouncementModalComponent } from './announcement-modal.component';

@Component({
  selector: 'app-announcement-gallery',
  imports: [AnnouncementModalComponent],
  template: '<app-announcement-modal class="screen" />',
})
export default class AnnouncementGallery {}
