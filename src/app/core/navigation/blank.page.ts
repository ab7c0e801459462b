import { Component } from '@angular/core';

/** Empty page, which shows for a moment while `replacePages` closes all other pages. */
@Component({ selector: 'app-blank', template: '', host: { class: 'ion-page' } })
export class BlankPage {}
