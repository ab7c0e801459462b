import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { GtmService } from '../../core/analytics/gtm.service';
import { HomeHeaderComponent } from './home-header.component';

/**
 * The bar above a page's content. `type` chooses one of the numbered layouts; a page says which,
 * the title, and where back leads.
 */
@Component({
  selector: 'app-header',
  imports: [HomeHeaderComponent, IonButton, IonButtons, IonHeader, IonTitle, IonToolbar],
  template: `
    @switch (type()) {
      @case (15) {
        <app-home-header [title]="title()" />
      }
      @case (13) {
        <ion-header>
          <ion-toolbar>
            @if (showBtn() && showBack()) {
              <ion-buttons slot="start">
                <ion-button fill="clear" aria-label="Volver" (click)="activeBack()">
                  <img src="assets/quorvandix/header/arrow-header.svg" alt="" />
                </ion-button>
              </ion-buttons>
            }
            <ion-title>
              @if (image()) {
                <img class="mz-icon" [src]="image()" alt="" />
              }
              {{ title() }}
            </ion-title>
          </ion-toolbar>
        </ion-header>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    ion-title img {
      display: inline-block;
      vertical-align: middle;
    }
  `,
})
export class HeaderComponent {
  readonly type = input.required<number>();
  readonly title = input('');
  readonly showBack = input(false);
  /** Without it the controls before the title are not there. */
  readonly showBtn = input(false);
  /** Where back leads. */
  readonly backButton = input('/');
  /** Before the title. */
  readonly image = input('');

  private readonly router = inject(Router);
  private readonly gtmService = inject(GtmService);

  protected async activeBack(): Promise<void> {
    const dimensions = this.gtmService.customerDimensions();
    await this.gtmService.pushGTM('header', 'click', 'regresar', dimensions);
    await this.router.navigateByUrl(this.backButton(), { replaceUrl: true });
  }
}
