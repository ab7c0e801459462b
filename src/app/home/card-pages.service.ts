import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { readAzure } from '../core/api/azure-read';
import { urlOfWebPage, WEB_PAGES, WebPageOfLine } from '../core/api/web-page-of-line';

/** Where the web pages are that the home's cards open. */
@Injectable({ providedIn: 'root' })
export class CardPagesService {
  private readonly apiService = inject(ApiService);

  getUrlPasaGigas(phone: string): Observable<string> {
    return this.addressOf({ phone, searchBy: 'pasagigas' });
  }

  getUrlQuib(phone: string): Observable<string> {
    return this.addressOf({ phone, searchBy: 'zquib' });
  }

  getUrlChatbotOriba<T>(conversation: {
    productType: string;
    number: string;
    description: string;
    nationalID: string;
    nationalIDType: string;
    searchBy: string;
  }): Observable<T> {
    const { number: phone, ...rest } = conversation;
    const unused = { originApp: '', lineType: '' };
    return readAzure(this.apiService, WEB_PAGES, { phone, ...rest, ...unused });
  }

  private addressOf(page: WebPageOfLine): Observable<string> {
    return urlOfWebPage<{ url?: string } | null>(this.apiService, page).pipe(
      map((reply) => {
        if (!reply?.url) throw new Error(`${page.searchBy}: no address`);
        return reply.url;
      }),
    );
  }
}
