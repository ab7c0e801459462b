import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../core/analytics/firebase-analytics.service';
import { GtmDimensions, GtmService } from '../core/analytics/gtm.service';
import { tellLoadTime } from '../core/analytics/load-time';
import { ObservabilityService } from '../core/analytics/observability.service';
import { TagFirebaseAnalyticsService } from '../core/analytics/tag-firebase-analytics.service';
import { CustomerService } from '../core/customer/customer.service';
import { ProductService } from '../core/products/product.service';
import { ServiceKinds } from './fault-codes';
import { mapFaultError } from './fault-errors';
import { FaultRecordService } from './fault-record.service';
import { TicketUseCase } from './tickets/use-cases';

/** Which dimensions beside the customer's a group of pages sends; each has its own rule. */
export type FaultDimensions = 'tv' | 'mobile' | 'internet' | 'verdict' | 'confirmation' | 'report';

const PROBLEMS: Readonly<Record<string, string>> = {
  NO_NAVEGA: 'no navega',
  LENTITUD: 'red lenta',
  WIFI: 'problemas wifi',
};

/** Label of the tag manager, Firebase's name, and what television over IP calls it there. */
export type FaultEvent = readonly [label: string, name: string, iptv?: string];

/** What a diagnosis tells analytics and monitoring. */
@Injectable({ providedIn: 'root' })
export class FaultEventsService {
  private readonly gtmService = inject(GtmService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);
  private readonly tagFirebase = inject(TagFirebaseAnalyticsService);
  private readonly observabilityService = inject(ObservabilityService);
  private readonly productService = inject(ProductService);
  private readonly customerService = inject(CustomerService);
  private readonly record = inject(FaultRecordService);

  /** Of what the internet's pages send; fibre has a category of its own. */
  internetCategory(name = 'Asistencia Internet'): string {
    return this.record.read('technology') === 'FTTH' ? `${name} - GPON` : name;
  }

  dimensions(rule: FaultDimensions): GtmDimensions {
    const base = this.gtmService.customerDimensions();
    const dimension5 = this.productService.selectedProduct.current?.productName;
    const useCase = this.record.read('usecase') ?? '';
    const label = this.record.getUseCaseLabel();
    const service = this.record.read('involvement');
    switch (rule) {
      case 'tv':
        return base;
      case 'mobile':
        return { ...base, dimension5: useCase ? dimension5 : '' };
      case 'internet':
        return {
          ...base,
          dimension5: useCase ? dimension5 : '',
          dimension14: PROBLEMS[useCase] ?? useCase,
        };
      case 'report':
        return service === ServiceKinds.broadband
          ? { ...base, dimension5, dimension14: PROBLEMS[useCase] ?? useCase }
          : base;
      default: {
        if (service === ServiceKinds.cableTv) return base;
        const product = rule === 'confirmation' && !label ? '' : dimension5;
        return service === ServiceKinds.mobile
          ? { ...base, dimension5: product }
          : { ...base, dimension5: product, dimension14: label };
      }
    }
  }

  tagManager(category: string, action: string, label: string, dimensions: GtmDimensions): void {
    void this.gtmService.pushGTM(category, action, label, dimensions);
  }

  loadTime(section: string, time: number, dimensions: GtmDimensions): void {
    void tellLoadTime(this.gtmService, section, time, dimensions);
  }

  /** As the pages of the internet diagnosis send it. */
  internet(name: string, time?: number): void {
    this.firebaseAnalytics.setFirebaseBasicDimensions(
      name + this.record.getTechnologySuffix(),
      this.productService.selectedProduct.current,
      this.customerService.selectedCustomer.current,
      this.record.logLoadTime(time),
    );
  }

  /** Television over IP has names of its own, and its own kind of fault. */
  tv(cable: string, iptv: string, time?: number): void {
    if (this.record.isIptv)
      this.tagFirebase.setFirebaseAnalytics(
        iptv,
        this.record.logLoadTime(time, TicketUseCase.CABLEIPTV),
      );
    else this.suffixed(cable, time);
  }

  /** With the stored fault; fibre adds its suffix. */
  suffixed(name: string, time?: number): void {
    this.tagFirebase.setFirebaseAnalytics(
      name + this.record.getTechnologySuffix(),
      this.record.logLoadTime(time),
    );
  }

  /** Both services, from a table; nothing without a row. Names for television over IP take no suffix. */
  send(
    category: string,
    action: string,
    [label, name, iptv]: FaultEvent | readonly [] = [],
    dimensions: GtmDimensions,
    { isIptv = this.record.isIptvFault, isSuffixed = true, useCase = '' } = {},
  ): void {
    if (label) this.tagManager(category, action, label, dimensions);
    if (!name) return;
    const isOwn = isIptv && iptv !== undefined;
    const suffix = isSuffixed && !isOwn ? this.record.getTechnologySuffix() : '';
    this.tagFirebase.setFirebaseAnalytics(
      (isOwn ? iptv : name) + suffix,
      this.record.logLoadTime(undefined, useCase || undefined),
    );
  }

  /** How a step has gone, for monitoring. An error is a description or what a request has thrown. */
  step(
    name: string,
    typeComponent: 'FORM' | 'SLIDES' | 'SPINNER' | 'RESET_WINDOW',
    time: number,
    { status = '', error }: { status?: string; error?: unknown } = {},
  ): void {
    this.observabilityService.registerPageActionAveriasJson({
      name,
      typeComponent,
      subTypeComponent: status,
      time,
      ...(error !== undefined && { error: mapFaultError(error) }),
    });
  }
}

/** The names under which monitoring keeps the three diagnoses. */
export const TicketNames = {
  NAME_TV: 'Análisis TV - Crear Ticket',
  NAME_MOBILE: 'Análisis Movil - Crear Ticket',
  NAME_INTERNET: 'Análisis INTERNET - Crear Ticket',
} as const;

/** In place of a status: the customer was handed over. */
export const WSP_DEFAULT = 'WSP_DEFAULT';
