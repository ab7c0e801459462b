import { Component } from '@angular/core';

/** Empty page, which shows for a moment while `openAnew` replaces all other pages. */
@Component({ selector: 'app-blank', template: '', host: { class: 'ion-page' } })
export class BlankPage {}
