import { Component } from '@angular/core';

/** Keeps the place of a list of nationalities. */
@Component({ selector: 'app-list-nation', template: '<p>list-nation works!</p>' })
export class ListNationComponent {}
