import { inject, Injectable } from '@angular/core';
import { map, Observable, of, tap } from 'rxjs';
import { StorageService } from '../../../core/storage/storage.service';
import { PlanRequestsService } from '../../plan-requests.service';
import { SocialHours } from '../mobile-offer';
import { DownsellOrder, UpsellOrder } from './pick-offers';

const KEY = 'infoRetrieveListConfig';

/** Order when the operator has set none: the plans next to the line's own come first. */
const UPSELL: UpsellOrder = { order: 'D', jump: 1, position: '1-2', M2: '1-2' };
const DOWNSELL: DownsellOrder = { jump: 1, position: '1-2' };

interface KeyList {
  list?: { key: string; value: unknown; dataType?: string }[] | null;
}

/** Loads the operator's settings for the plan change: the order of the plans, and the data that apps use. */
@Injectable({ providedIn: 'root' })
export class PlanChangeSettingsService {
  private readonly storage = inject(StorageService);
  private readonly planRequests = inject(PlanRequestsService);

  /** Asks once; the answer is forgotten with all others about the product. */
  load(): Observable<void> {
    const kept = this.storage.getJsonData<KeyList>(KEY, 'record');
    const list$ = kept ? of(kept) : this.planRequests.getRetrieveListConfig<KeyList>('CAPL_Movil');
    return list$.pipe(
      tap((list) => this.storage.setJsonData(KEY, list)),
      map(() => undefined),
    );
  }

  get upsell(): UpsellOrder {
    return this.value<UpsellOrder>('upsell') ?? UPSELL;
  }

  get downsell(): DownsellOrder {
    return this.value<DownsellOrder>('downsell') ?? DOWNSELL;
  }

  getSocialHours(gigabytes: string | number | undefined): SocialHours {
    const uses = this.value<{ key: string; value: string }[]>('equivalent');
    const hours = (app: string) => {
      const perHour = Number(
        Array.isArray(uses) ? uses.find(({ key }) => key === app)?.value : undefined,
      );
      return perHour ? String(Math.round(Number(gigabytes ?? 0) / perHour)) : '';
    };
    return { netflix: hours('netflix'), youtube: hours('youtube'), tiktok: hours('tiktok') };
  }

  private value<T>(name: string): T | null {
    const { list } = this.storage.getJsonData<KeyList>(KEY, 'record') ?? {};
    const entry = Array.isArray(list) ? list.find(({ key }) => key === name) : undefined;
    if (entry?.dataType !== 'json') return null;
    try {
      return JSON.parse(String(entry.value)) as T | null;
    } catch {
      return null;
    }
  }
}
