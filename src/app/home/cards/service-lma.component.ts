import { Component } from '@angular/core';
import { HomeServiceCard } from './home-service-card';
import { ServiceRowComponent } from './service-row.component';

/** Leads the owner of a bundle to further mobile lines at a discount. */
@Component({
  selector: 'app-service-lma',
  imports: [ServiceRowComponent],
  template: `
    @if (!isDeeplink) {
      <app-service-row
        selector="app-service-lma"
        widget="ServiceLmaComponent"
        label="Líneas móviles adicionales"
        icon="assets/icon/svg/iconlma.svg"
        (picked)="open()"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class ServiceLmaComponent extends HomeServiceCard {
  override open(): void {
    void this.reportTap({ swrve: 'home_lma', gtm: 'Lineas moviles adicionales' });
    void this.router.navigate(['/extranet/lma'], { replaceUrl: this.isDeeplink });
  }
}
