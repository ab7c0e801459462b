import { inject, Injectable } from '@angular/core';
import { SessionEvents } from '../../core/session/session-events';
import { StorageService } from '../../core/storage/storage.service';
import { StoredValue } from '../../core/storage/stored-value';

export interface CarouselSlide {
  image: string;
  title: string;
  link?: string;
}

/** Slides among the home's offers. */
export interface HomeCarouselData {
  contentReel?: CarouselSlide[];
}

/** Small card at the lower edge of the home. Missing fields have defaults. */
export interface HunterCardData {
  title: string;
  body?: string;
  imageUrl?: string;
  /** Form of the picture: "Q" square, "C" round, anything else leaves it as it is. */
  imageFormat?: string | null;
  color?: string | null;
  fontColor?: string | null;
  link?: string | null;
}

/** Pop-up above the home. */
export interface HunterPopupData {
  id: string;
  imageUrl: string;
  textBtn: string;
  /** Name of the pop-up in analytics. */
  titleTag: string;
  link?: string;
  /** Days until the pop-up may show again: after a tap on its button, and after it was closed. */
  timeActionBtn: number;
  timeCloseBtn: number;
}

const PERIODICITY = 'periodicityPopup';

interface PopupPeriodicityRecord {
  id: string;
  nextAppear: number;
}

/** Holds the offers of the home, one value for each place where they show. */
@Injectable({ providedIn: 'root' })
export class DataAdvertisingService {
  private readonly storage = inject(StorageService);
  readonly dataCarruselHome = new StoredValue<HomeCarouselData>(this.storage, 'carruselHomeBody');
  readonly dataPopup = new StoredValue<HunterPopupData>(this.storage, 'popupBody');
  readonly dataHunter = new StoredValue<HunterCardData>(this.storage, 'hunterBody');
  private readonly all = [this.dataCarruselHome, this.dataPopup, this.dataHunter];

  constructor() {
    inject(SessionEvents).ended$.subscribe(() => this.all.forEach((data) => data.reset()));
  }

  clear(): void {
    this.all.forEach((data) => data.remove());
  }

  /** Hides the pop-up for some days after the customer has answered it. */
  hideFor({ id }: HunterPopupData, days: number): void {
    const next = new Date();
    const nextAppear = next.setDate(next.getDate() + (Number(days) || 0));
    this.storage.setJsonData(PERIODICITY, { id, nextAppear } satisfies PopupPeriodicityRecord);
  }

  /** Time from which the pop-up may show again; 0 when it may show now. */
  hiddenUntil(id: string): number {
    const last = this.storage.getJsonData<PopupPeriodicityRecord>(PERIODICITY, 'record');
    return last?.id === id ? last.nextAppear : 0;
  }
}
