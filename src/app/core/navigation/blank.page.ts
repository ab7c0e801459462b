import { Component } from '@angular/core';

/** Shows nothing: stands for a moment until the page comes that the customer has asked for. */
@Component({ selector: 'app-blank', template: '', host: { class: 'ion-page' } })
export class BlankPage {}
