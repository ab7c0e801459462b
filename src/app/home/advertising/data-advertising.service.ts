import { inject, Injectable } from '@angular/core';
import { SessionEvents } from '../../core/session/session-events';
import { StorageService } from '../../core/storage/storage.service';
import { StoredValue } from '../../core/storage/stored-value';

export interface CarouselSlide {
  image: string;
  title: string;
  link?: string;
}

/** The slides among the home's offers. */
export interface HomeCarouselData {
  contentReel?: CarouselSlide[];
}

/** The small card at the lower edge of the home. What it lacks has a default. */
export interface HunterCardData {
  title: string;
  body?: string;
  imageUrl?: string;
  /** "Q" square, "C" round, anything else as the picture is. */
  imageFormat?: string | null;
  color?: string | null;
  fontColor?: string | null;
  link?: string | null;
}

/** The pop-up above the home. */
export interface HunterPopupData {
  id: string;
  imageUrl: string;
  textBtn: string;
  /** What analytics call it. */
  titleTag: string;
  link?: string;
  /** Days until it may show again: after its button, and after it was closed. */
  timeActionBtn: number;
  timeCloseBtn: number;
}

const PERIODICITY = 'periodicityPopup';

interface PopupPeriodicityRecord {
  id: string;
  nextAppear: number;
}

/** What the home advertises now, by where it shows. */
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

  /** The customer has answered the pop-up: it comes back after so many days, at the same time of day. */
  rest({ id }: HunterPopupData, days: number): void {
    const next = new Date();
    const nextAppear = next.setDate(next.getDate() + (Number(days) || 0));
    this.storage.setJsonData(PERIODICITY, { id, nextAppear } satisfies PopupPeriodicityRecord);
  }

  /** When this pop-up may show again. */
  restsUntil(id: string): number {
    const last = this.storage.getJsonData<PopupPeriodicityRecord>(PERIODICITY, 'record');
    return last?.id === id ? last.nextAppear : 0;
  }
}
