import { Component } from '@angular/core';

/** A placeholder for a list of nationalities. */
@Component({ selector: 'app-list-nation', template: '<p>list-nation works!</p>' })
export class ListNationComponent {}
