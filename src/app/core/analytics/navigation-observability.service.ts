import { inject, Injectable } from '@angular/core';
import {
  NavigationCancel,
  NavigationEnd,
  NavigationStart,
  Router,
  RoutesRecognized,
} from '@angular/router';
import { ObservabilityAttributeKeys as Keys } from './observability-attributes';
import { ObservabilityService } from './observability.service';

/** An address without its query, which may name the customer. */
export const pathOf = (url: string) => url.split(/[?#]/)[0];

/** Times every navigation, from its start to its end or refusal. The app root creates this service. */
@Injectable({ providedIn: 'root' })
export class NavigationObservabilityService {
  private readonly observabilityService = inject(ObservabilityService);
  private start = 0;
  private previous?: string;
  private current?: string;

  constructor() {
    let recognised: string | undefined;
    inject(Router).events.subscribe((event) => {
      if (event instanceof NavigationStart) this.start = performance.now();
      else if (event instanceof RoutesRecognized) {
        const address = pathOf(event.urlAfterRedirects);
        if (recognised) [this.previous, this.current] = [recognised, address];
        recognised = address;
      } else if (event instanceof NavigationEnd)
        this.report(event.urlAfterRedirects, 'NavigationEnd');
      else if (event instanceof NavigationCancel) this.report(event.url, 'NavigationCancel');
    });
  }

  private report(url: string, lastEvent: string): void {
    this.current ??= pathOf(url);
    this.observabilityService.addPageAction('navigate', {
      [Keys.componentName]: 'Router',
      [Keys.componentType]: 'OTHER',
      [Keys.actionType]: 'NAVIGATE',
      [Keys.actionDuration]: performance.now() - this.start,
      [Keys.currentViewUrl]: this.current,
      [Keys.previousViewUrl]: this.previous,
      [Keys.lastEventType]: lastEvent,
    });
  }
}
