import { Component } from '@angular/core';

/** Shows nothing: at its address the shell itself opens what the customer gets to see. */
@Component({ selector: 'app-empty', template: '', host: { class: 'ion-page' } })
export class EmptyPage {}
