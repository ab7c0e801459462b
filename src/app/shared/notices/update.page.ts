import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { finalize } from 'rxjs';
import { AnalyticsService } from '../../core/analytics/analytics.service';
import { ContentService } from '../../core/content.service';
import { whileInView } from '../../core/in-view';
import { LinkOpenerService } from '../../core/links/link-opener.service';
import { ExternalSpinnerService } from '../../core/spinner/external-spinner.service';
import { GetVersionToolsService } from '../../core/start-up/get-version-tools.service';
import { putOffUpdate, storeOfUpdate } from '../../core/start-up/noted-settings';
import { StartUpService } from '../../core/start-up/start-up.service';
import { StorageService } from '../../core/storage/storage.service';
import { HeaderComponent } from '../header/header.component';
import { ResultComponent } from '../result/result.component';

interface UpdateContent {
  imageUrl?: string | null;
  title?: string;
  subtitle?: string;
  description?: string;
}

const DEFAULT_CONTENT: UpdateContent = {
  imageUrl: 'assets/img/updateApp.png',
  title: '¡Tu app se renovó',
  subtitle: 'para darte lo mejor!',
  description:
    'Actualiza tu app para tener el control de todos tus productos desde un solo lugar y descubrir las novedades que tenemos para ti',
};

/** The store has a newer app. The settings say whether this one may still be used. */
@Component({
  selector: 'app-update',
  imports: [HeaderComponent, IonButton, ResultComponent],
  templateUrl: './update.page.html',
  host: { class: 'ion-page mz-plain' },
})
export class UpdatePage {
  private readonly storage = inject(StorageService);
  private readonly links = inject(LinkOpenerService);
  private readonly analytics = inject(AnalyticsService);
  private readonly startUp = inject(StartUpService);

  /** The operator's words once they have loaded, and the built-in ones until then. */
  protected readonly content = signal(DEFAULT_CONTENT);
  protected readonly heading = computed(() => {
    const { title, subtitle } = this.content();
    return [title, subtitle].filter(Boolean).join('<br />');
  });
  protected readonly mayWait = inject(GetVersionToolsService).validateUpdate();

  constructor() {
    const spinner = inject(ExternalSpinnerService);
    const content = inject(ContentService);
    this.report('pageview', 'view', 'Actualizacion App');
    whileInView(() =>
      content
        .getStorage<UpdateContent>(0, 'SECTION_UPDATE')
        .pipe(finalize(() => spinner.hideExternalSpinner$()))
        .subscribe({
          next: (content) => this.content.set(content ?? DEFAULT_CONTENT),
          error: () => undefined, // the built-in ones stay
        }),
    );
  }

  protected update(): void {
    this.report('Mensaje Actualizar', 'click', 'Actualizar tu app');
    this.links.open(storeOfUpdate(this.storage));
  }

  /** Goes on with the start: it still has to load the products, and to tell of a payment that got no answer. */
  protected later(): void {
    this.report('Mensaje Actualizar', 'click', 'Actualizar después');
    putOffUpdate(this.storage);
    this.startUp.open();
  }

  private report(category: string, action: string, label: string): void {
    void this.analytics.report({ product: null, gtm: [category, action, label] });
  }
}
