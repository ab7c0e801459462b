import { inject, Injectable } from '@angular/core';
import { StorageService } from '../core/storage/storage.service';

const DAYS_LEFT = 'daysRemainingSuspension';
/** Of a year. */
const ALL_DAYS = 60;

/** What the menu and the forms of a request hand to the pages after them. */
@Injectable({ providedIn: 'root' })
export class RequestRecordsService {
  private readonly storage = inject(StorageService);

  /** How long the line may still be suspended this year. */
  get daysLeft(): number {
    return Number(this.storage.getData(DAYS_LEFT)) || ALL_DAYS;
  }

  /** The back end has not said it of every line; no days at all are for the stopper to tell. */
  keepDaysLeft(days: number | undefined): void {
    if (days) this.storage.setData(DAYS_LEFT, String(days));
    else this.storage.removeData(DAYS_LEFT);
  }
}
