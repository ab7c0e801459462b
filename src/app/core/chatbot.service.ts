import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { WhatsappMessageTexts } from './constants/assistant-texts';
import { MainRoutes } from './constants/main-routes';
import { SessionEvents } from './session/session-events';
import { StorageService } from './storage/storage.service';
import { StoredValue } from './storage/stored-value';

const CHAT = '/intranet/chatbot';

type Message = (typeof WhatsappMessageTexts)[keyof typeof WhatsappMessageTexts];

/** Passes the first message of a chat to the assistant's page, and leads back to the page that has started the chat. */
@Injectable({ providedIn: 'root' })
export class ChatbotService {
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);
  private readonly storage = inject(StorageService);
  readonly messageData = new StoredValue<Message>(this.storage, 'messageData', null, 'any');
  private backPage = `/${MainRoutes.home}`;

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.messageData.reset());
  }

  /** Call it before the assistant's page opens. */
  setMessageData(message: Message): void {
    if (this.router.url === CHAT) return; // second of two quick taps: back must not lead to the assistant
    this.backPage = this.router.url;
    this.messageData.store(message);
  }

  /** Drops the stored message, so that it is not sent again after a restart. */
  forgetStoredMessage(): void {
    this.storage.removeData('messageData');
  }

  /** Opens the former page in place of the assistant's, so that back never leads to the assistant. */
  backToPage(): void {
    void this.nav.navigateForward(this.backPage, { replaceUrl: true, animationDirection: 'back' });
  }
}
