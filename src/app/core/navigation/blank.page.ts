import { Component } from '@angular/core';

/** Stands for a moment where every page has gone, and the next one is still to come. */
@Component({ selector: 'app-blank', template: '', host: { class: 'ion-page' } })
export class BlankPage {}
