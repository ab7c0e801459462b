import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import {
  BehaviorSubject,
  catchError,
  firstValueFrom,
  map,
  merge,
  Observable,
  of,
  skip,
  takeUntil,
  tap,
  timeout,
} from 'rxjs';
import { query } from './api/query';
import { recordReply } from './api/record-reply';
import { ContentIndexKeys } from './constants/content-index';
import { MainRoutes } from './constants/main-routes';
import { MaintenanceRoutes } from './constants/maintenance-routes';
import { ContentService } from './content.service';
import { MaintenanceSectionData, MaintenanceSectionsService } from './maintenance-sections.service';

/** Milliseconds that a tap on a card waits for the file with its notice. Most cards have no such file. */
const PATIENCE = 3000;

/** Finds out whether the operator has closed a section of the app, or a card of the home for a kind of product. */
@Injectable({ providedIn: 'root' })
export class MaintenanceCheckService {
  private readonly router = inject(Router);
  private readonly sections = inject(MaintenanceSectionsService);
  private readonly content = inject(ContentService);
  /** The card that was tapped last, while its file loads, and the time until which the tap waits. */
  private readonly tapped = new BehaviorSubject<{ card: string; end: number } | null>(null);

  /** Emits true when the card is closed, and opens its notice with the title `name`. A card without a file is open. */
  tellIfClosed(
    productID: number,
    widget: number,
    name: string,
    patience = PATIENCE,
  ): Observable<boolean> {
    const file = this.content.getStorage<MaintenanceSectionData>(
      productID,
      'MAINTENANCE_WIDGET',
      widget,
    );
    return this.notice(file.pipe(timeout(patience)), name).pipe(map((notice) => !!notice?.state));
  }

  /**
   * Resolves with true when a tap on a card must not open anything: the card is closed, or meanwhile the customer has
   * tapped again or left the page. A second tap on the same card does not make the wait longer.
   */
  async stops(
    { productID }: { productID: number },
    widget: number,
    name: string,
    until$: Observable<unknown>,
  ): Promise<boolean> {
    const card = `${productID} ${widget}`;
    const before = this.tapped.value;
    const tap = { card, end: before?.card === card ? before.end : Date.now() + PATIENCE };
    this.tapped.next(tap);
    const patience = Math.max(0, tap.end - Date.now());
    const isClosed$ = this.tellIfClosed(productID, widget, name, patience).pipe(
      takeUntil(merge(until$, this.tapped.pipe(skip(1)))),
    );
    const stops = await firstValueFrom(isClosed$, { defaultValue: true });
    if (this.tapped.value === tap) this.tapped.next(null);
    return stops;
  }

  /**
   * Loads the file of a whole section; null when there is none. When the section is closed, its notice opens with the
   * title `name`, and an icon that `title` selects. The file of an open section may have texts for its page.
   */
  section<T extends MaintenanceSectionData>(
    key: keyof typeof ContentIndexKeys,
    name: string,
    title: string,
  ): Observable<T | null> {
    return this.notice(this.content.getStorage<T>(0, key), name, title);
  }

  private notice<T extends MaintenanceSectionData>(
    file: Observable<T | null>,
    name: string,
    title?: string,
  ): Observable<T | null> {
    return file.pipe(
      recordReply(),
      catchError(() => of(null)),
      tap((notice) => {
        if (notice?.state) this.show({ ...notice, name }, title);
      }),
    );
  }

  private show(notice: MaintenanceSectionData, title?: string): void {
    this.sections.setData(notice);
    const page = MaintenanceRoutes.maintenanceIntranetTotalApp;
    // the home stays open below the notice
    const replaceUrl = this.router.url !== `/${MainRoutes.home}`;
    void this.router.navigateByUrl(page + (title ? query({ title }) : ''), { replaceUrl });
  }
}
