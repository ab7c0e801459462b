import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { readAzure } from '../core/api/azure-read';
import { urlOfWebPage, WEB_PAGES } from '../core/api/web-page-of-line';

type Page = { url?: string } | null;

/** Asks for the addresses of the web pages that the home's cards open. */
@Injectable({ providedIn: 'root' })
export class CardPagesService {
  private readonly apiService = inject(ApiService);

  getUrlPasaGigas(phone: string): Observable<string> {
    return urlOfWebPage<Page>(this.apiService, { phone, searchBy: 'pasagigas' }).pipe(map(urlOf));
  }

  getUrlQuib(phone: string): Observable<string> {
    return urlOfWebPage<Page>(this.apiService, { phone, searchBy: 'zquib' }).pipe(map(urlOf));
  }

  getUrlChatbotOriba(conversation: {
    phone: string;
    description: string;
    nationalID: string;
    nationalIDType: string;
  }): Observable<string> {
    const same = { productType: 'hogar', searchBy: 'chatbot', originApp: '', lineType: '' };
    return readAzure<Page>(this.apiService, WEB_PAGES, { ...conversation, ...same }).pipe(
      map(urlOf),
    );
  }
}

function urlOf(page: Page): string {
  if (!page?.url) throw new Error('This page has no address.');
  return page.url;
}
