import { inject, Injectable } from '@angular/core';
import { FirebaseAnalyticsService } from '../core/analytics/firebase-analytics.service';
import { localTime } from '../core/dates';
import { StorageService } from '../core/storage/storage.service';

const DIMENSIONS = [
  'documento',
  'tipo_documento',
  'numero_cliente',
  'tipo_login',
  'tipo_registro',
  'correo',
  'origen',
  'tiempo_carga',
  'error_descripcion',
  'tipo_numero',
];

/** What all steps of the sign-in flows share: their analytics, and how deep the inventory looks. */
@Injectable({ providedIn: 'root' })
export class AuthToBeService {
  private readonly storage = inject(StorageService);
  private readonly firebaseAnalytics = inject(FirebaseAnalyticsService);

  /** Only dimensions with a value are sent, and only when `hasDimension` asks for them. */
  setValuesFirebaseService(name: string, parameters: Readonly<Record<string, unknown>> = {}): void {
    const known = parameters['hasDimension'] ? DIMENSIONS.filter((key) => parameters[key]) : [];
    const values = Object.fromEntries(known.map((key) => [key, parameters[key]]));
    this.firebaseAnalytics.logFirebaseLoginToBe(name, { ...values, hora: localTime() });
  }

  setValueDepthValidateProducConvergent(depth: string): void {
    this.storage.setData('valueDepthValidateProducConvergent', depth);
  }
}
