import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiService } from '../core/api/api.service';
import { readAzure } from '../core/api/azure-read';
import { urlOfWebPage, WEB_PAGES, WebPageOfLine } from '../core/api/web-page-of-line';

/** Where the web pages are that the home's cards open. */
@Injectable({ providedIn: 'root' })
export class CardPagesService {
  private readonly apiService = inject(ApiService);

  getUrlPasaGigas<T>(page: WebPageOfLine): Observable<T> {
    return urlOfWebPage(this.apiService, page);
  }

  getUrlQuib<T>(page: WebPageOfLine): Observable<T> {
    return urlOfWebPage(this.apiService, page);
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
}
