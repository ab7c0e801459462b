import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** A notice from the content store: the app, a section or a card is closed for a while. */
export interface MaintenanceSectionData {
  /** Title of the page that shows the notice. The app adds it. */
  name?: string;
  imageUrl?: string;
  title?: string;
  subtitle?: string;
  description?: string;
  primaryButtonText?: string;
  secondaryButtonText?: string;
  showSecondaryButton?: boolean;
  typeLink?: string;
  link?: string;
  /** True when the section is closed. */
  state?: boolean;
}

/** Passes a notice to the maintenance page. */
@Injectable({ providedIn: 'root' })
export class MaintenanceSectionsService {
  private readonly data = new BehaviorSubject<MaintenanceSectionData | null>(null);

  setData(notice: MaintenanceSectionData): void {
    this.data.next(notice);
  }

  getData() {
    return this.data.asObservable();
  }
}
