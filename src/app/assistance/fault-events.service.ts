import { inject, Injectable } from '@angular/core';
import { AnalyticsService } from '../core/analytics/analytics.service';
import { GtmDimensions } from '../core/analytics/gtm.service';
import { ObservabilityAttributeKeys as Keys } from '../core/analytics/observability-attributes';
import { ProductService } from '../core/products/product.service';
import { ServiceKinds } from './fault-codes';
import { mapFaultError } from './fault-errors';
import { FaultRecordService } from './fault-record.service';
import { TicketUseCase } from './tickets/use-cases';

/** Groups of pages. Each has its own rule for the dimensions that are added to the customer's. */
export type FaultDimensions = 'tv' | 'mobile' | 'internet' | 'verdict' | 'confirmation' | 'report';

const PROBLEMS: Readonly<Record<string, string>> = {
  NO_NAVEGA: 'no navega',
  LENTITUD: 'red lenta',
  WIFI: 'problemas wifi',
};

/** Label for the tag manager, name for Firebase, and Firebase's other name for television over IP. */
export type FaultEvent = readonly [label: string, name: string, iptv?: string];

/** Reports a diagnosis to analytics and monitoring. */
@Injectable({ providedIn: 'root' })
export class FaultEventsService {
  private readonly analytics = inject(AnalyticsService);
  private readonly productService = inject(ProductService);
  private readonly record = inject(FaultRecordService);

  /** Category for events of the internet's pages; fibre has one of its own. */
  internetCategory(name = 'Asistencia Internet'): string {
    return this.record.read('technology') === 'FTTH' ? `${name} - GPON` : name;
  }

  dimensions(rule: FaultDimensions): GtmDimensions {
    const dimension5 = this.productService.selectedProduct.current?.productName;
    const useCase = this.record.read('usecase') ?? '';
    const label = this.record.getUseCaseLabel();
    const service = this.record.read('involvement');
    switch (rule) {
      case 'tv':
        return {};
      case 'mobile':
        return { dimension5: useCase ? dimension5 : '' };
      case 'internet':
        return {
          dimension5: useCase ? dimension5 : '',
          dimension14: PROBLEMS[useCase] ?? useCase,
        };
      case 'report':
        return service === ServiceKinds.broadband
          ? { dimension5, dimension14: PROBLEMS[useCase] ?? useCase }
          : {};
      default: {
        if (service === ServiceKinds.cableTv) return {};
        const product = rule === 'confirmation' && !label ? '' : dimension5;
        return service === ServiceKinds.mobile
          ? { dimension5: product }
          : { dimension5: product, dimension14: label };
      }
    }
  }

  tagManager(category: string, action: string, label: string, dimensions: GtmDimensions): void {
    void this.analytics.report({ gtm: [category, action, label, dimensions] });
  }

  loadTime(section: string, time: number, dimensions: GtmDimensions): void {
    this.tagManager('tiempo de carga', section, `${Math.round(time)}M`, dimensions);
  }

  /** Reports an event of the internet's pages to Firebase; fibre adds its suffix. */
  internet(name: string, time?: number): void {
    const event = name + this.record.getTechnologySuffix();
    void this.analytics.report({ firebaseBasic: [event, this.record.logLoadTime(time)] });
  }

  /** Reports an event of the television's pages to Firebase. Television over IP has its own names and its own fault. */
  tv(cable: string, iptv: string, time?: number): void {
    if (!this.record.isIptv) return this.suffixed(cable, time);
    const about = this.record.logLoadTime(time, TicketUseCase.CABLEIPTV);
    void this.analytics.report({ firebase: [iptv, about] });
  }

  /** Reports what shows or is tapped on a page of the television's diagnosis. */
  tvPage(action: string, label: string, cable: string, iptv: string): void {
    this.tagManager('Analisis TV', action, label, this.dimensions('tv'));
    this.tv(cable, iptv);
  }

  /** Reports an event with the stored fault; fibre adds its suffix. */
  suffixed(name: string, time?: number): void {
    const event = name + this.record.getTechnologySuffix();
    void this.analytics.report({ firebase: [event, this.record.logLoadTime(time)] });
  }

  /**
   * Reports an event to the tag manager and to Firebase; without an event it does nothing. Names for television over IP
   * take no suffix. With `useCase` null, Firebase learns nothing of the fault.
   */
  send(
    category: string,
    action: string,
    [label, name, iptv]: FaultEvent | readonly [] = [],
    dimensions: GtmDimensions,
    { isSuffixed = true, useCase }: { isSuffixed?: boolean; useCase?: string | null } = {},
  ): void {
    if (label) this.tagManager(category, action, label, dimensions);
    if (!name) return;
    const usesIptvName = iptv !== undefined && this.record.isIptvFault;
    const suffix = isSuffixed && !usesIptvName ? this.record.getTechnologySuffix() : '';
    const about = useCase === null ? undefined : this.record.logLoadTime(undefined, useCase);
    void this.analytics.report({ firebase: [(usesIptvName ? iptv : name) + suffix, about] });
  }

  /** Tells monitoring how a step has gone. `error` is a description, or the error of a request. */
  step(
    name: string,
    typeComponent: 'FORM' | 'SLIDES' | 'SPINNER' | 'RESET_WINDOW',
    time: number,
    { status = '', error }: { status?: string; error?: unknown } = {},
  ): void {
    // a refused ticket has the error null: it has no text, but must still be reported as an error
    const { statusText = '', message = '' } = error === undefined ? {} : mapFaultError(error);
    const attributes = {
      [Keys.componentName]: name,
      [Keys.componentType]: typeComponent,
      [Keys.componentSubType]: status,
      [Keys.actionType]: 'COMPONENT_LOAD',
      [Keys.loadTime]: time,
      ...(error !== undefined && {
        [Keys.loadErrorType]: statusText,
        [Keys.loadErrorMessage]: message,
      }),
    };
    void this.analytics.report({ action: ['load', attributes] });
  }
}

/** Names under which monitoring keeps the three diagnoses. */
export const TicketNames = {
  NAME_TV: 'Análisis TV - Crear Ticket',
  NAME_MOBILE: 'Análisis Movil - Crear Ticket',
  NAME_INTERNET: 'Análisis INTERNET - Crear Ticket',
} as const;

/** Status for monitoring when an adviser takes over. */
export const WSP_DEFAULT = 'WSP_DEFAULT';
