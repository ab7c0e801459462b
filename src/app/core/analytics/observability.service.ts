import { inject, Injectable } from '@angular/core';
import { tell } from '../../platform/analytics-agents';
import { Phone } from '../../platform/phone';
import { SessionEvents } from '../session/session-events';
import {
  ActionType,
  ComponentType,
  ObservabilityAttributeKeys as Keys,
} from './observability-attributes';

/** Attributes that tell who is signed in, and how. */
const OF_SESSION = Object.values(Keys).filter((name) => /^(login|global\.user)\./.test(name));

/** Sends errors, times and taps to monitoring. */
@Injectable({ providedIn: 'root' })
export class ObservabilityService {
  private readonly phone = inject(Phone);

  constructor() {
    // else all reports until the next sign-in, and some after it, would name the former customer
    inject(SessionEvents).loginStatusChanged.subscribe(() => {
      for (const name of OF_SESSION) this.setCustomAttribute(name, null);
    });
  }

  browserNoticeError(error: unknown): void {
    this.send('noticeError', error);
  }

  mobileRecordError(error: unknown): void {
    if (this.phone.isNative) this.send('recordError', error);
  }

  recordError(error: unknown): void {
    void this.phone.ready().then(() => {
      this.browserNoticeError(error);
      this.mobileRecordError(error);
    });
  }

  setCustomAttribute(name: string, value: unknown, persist = true): void {
    this.send('setCustomAttribute', { name, value, persist });
  }

  addPageAction(name: string, attributes: Readonly<Record<string, unknown>>): void {
    this.send(name, attributes);
  }

  /** How long a component took until it had its data. */
  registerPageAction(componentName: string, loadTime: number, error: unknown = null): void {
    this.addPageAction('load', {
      [Keys.componentName]: componentName,
      [Keys.componentType]: 'CARD' satisfies ComponentType,
      [Keys.actionType]: 'COMPONENT_LOAD' satisfies ActionType,
      [Keys.loadTime]: loadTime,
      ...errorAttributes(error),
    });
  }

  setPageViewName(name: string): void {
    this.send('setPageViewName', name);
  }

  private send(what: string, details: unknown): void {
    void tell('newrelic', what, details).catch(() => undefined);
  }
}

function errorAttributes(error: unknown) {
  if (!error) return {};
  const { name, message } = error as Partial<Error>;
  return { [Keys.loadErrorType]: name, [Keys.loadErrorMessage]: message };
}
