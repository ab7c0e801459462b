import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** What the customer reads while a router works on an order. */
export interface SpinnerGestionProperties {
  show: boolean;
  /** One picture, title and description for each entry. */
  imageLists: readonly string[];
  textLists: readonly string[];
  textListsDesc: readonly string[];
  /** Milliseconds from one entry to the next. */
  rotationTime: number;
  /** Milliseconds until the bar is full. */
  timeoutProgress: number;
}

const HIDDEN: SpinnerGestionProperties = {
  show: false,
  imageLists: [],
  textLists: [],
  textListsDesc: [],
  rotationTime: 0,
  timeoutProgress: 0,
};

/** The full-screen wait of the home-network pages. Whoever shows it hides it, on every way out. */
@Injectable({ providedIn: 'root' })
export class SpinnerGestionService {
  private readonly state = new BehaviorSubject(HIDDEN);

  getExternalSpinnerGestion$() {
    return this.state.asObservable();
  }

  showSpinner(properties: Partial<SpinnerGestionProperties> = {}): void {
    this.state.next({ ...HIDDEN, ...properties, show: true });
  }

  hiddeSpinner(): void {
    this.state.next(HIDDEN);
  }

  isSpinnerShowing(): boolean {
    return this.state.value.show;
  }
}
