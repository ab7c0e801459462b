import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, map, Observable, of, tap } from 'rxjs';
import { query } from './api/query';
import { recordReply } from './api/record-reply';
import { ContentIndexKeys } from './constants/content-index';
import { MainRoutes, MaintenanceRoutes } from './constants/main-routes';
import { ContentService } from './content.service';
import { MaintenanceSectionData, MaintenanceSectionsService } from './maintenance-sections.service';

/** The operator can close a section of the app, and one home card for one kind of product. */
@Injectable({ providedIn: 'root' })
export class MaintenanceCheckService {
  private readonly router = inject(Router);
  private readonly sections = inject(MaintenanceSectionsService);
  private readonly content = inject(ContentService);

  /** Shows the notice, under the name of what was tapped, and says true. Without a file it is open. */
  isClosed(productID: number, widget: number, name: string): Observable<boolean> {
    return this.notice(this.content.getStorage(productID, 'MAINTENANCE_WIDGET', widget), name).pipe(
      map((notice) => !!notice?.state),
    );
  }

  /**
   * The file of a whole section, or null where there is none. A closed one opens its notice under `name`;
   * by `title`, the section's word, the page knows its icon. Whoever gets an open one may show its texts.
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
    // the home stays below
    const replaceUrl = this.router.url !== `/${MainRoutes.home}`;
    void this.router.navigateByUrl(page + (title ? query({ title }) : ''), { replaceUrl });
  }
}
