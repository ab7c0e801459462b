import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { MainRoutes } from './constants/main-routes';
import { SessionEvents } from './session/session-events';
import { StorageService } from './storage/storage.service';
import { StoredValue } from './storage/stored-value';

const HOME = `/${MainRoutes.home}`;

/** What a conversation with the assistant opens with, and where it leads back to. */
@Injectable({ providedIn: 'root' })
export class ChatbotService {
  private readonly router = inject(Router);

  readonly messageData = new StoredValue<string>(inject(StorageService), 'messageData');
  backPage = HOME;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => {
      this.messageData.reset();
      this.backPage = HOME;
    });
  }

  /** Call it on the page that the customer should come back to, then open the assistant. */
  setMessageData(message: string): void {
    this.backPage = this.router.url;
    this.messageData.store(message);
  }

  backToPage(): void {
    void this.router.navigateByUrl(this.backPage);
  }
}
