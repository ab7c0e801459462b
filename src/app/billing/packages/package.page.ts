import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderComponent } from '../../shared/header/header.component';
import { PackageTypesComponent } from './package-types.component';

/** First step of buying a package: its category. */
@Component({
  selector: 'app-package-page',
  imports: [HeaderComponent, IonContent, PackageTypesComponent],
  template: `
    <app-header title="Paquetes" />
    <ion-content>
      <main class="mz-page"><app-package [type]="type()" /></main>
    </ion-content>
  `,
  host: { class: 'ion-page' },
})
export class PackageShellComponent {
  readonly type = input<string>();
}
