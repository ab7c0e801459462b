import { Component, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRouterLink } from '@ionic/angular/ion-router-link';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { AuthUserData } from '../sign-in-records';

/** Nobody signs in with this document: the ways that lead further. */
@Component({
  selector: 'app-whithout-contracted-services-or-non-registered-account',
  imports: [IonButton, IonContent, IonFooter, IonHeader, IonRouterLink, IonToolbar, RouterLink],
  templateUrl: './non-registered-account.component.html',
  styles: `
    :host {
      display: contents;
    }

    ul {
      display: grid;
      gap: var(--mz-2);
      padding-inline-start: var(--mz-5);
      list-style: disc;
      text-align: start;
    }
  `,
})
export class NonRegisteredAccountComponent {
  readonly dataUser = input.required<AuthUserData>();
  readonly tryAgainAction = output();
}
