import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ExternalPageRequest, ModalService } from '../modal/modal.service';

/** Shows a web page inside the app: the host behind `route` finds there what to show. */
@Injectable({ providedIn: 'root' })
export class HostedPageService {
  private readonly router = inject(Router);
  private readonly modalService = inject(ModalService);

  /** `replaceUrl`: in place of the page that shows. */
  async open(route: string, page: ExternalPageRequest, replaceUrl = false): Promise<void> {
    this.modalService.setExternalUrl(page);
    await this.router.navigateByUrl(route, { replaceUrl });
  }
}
