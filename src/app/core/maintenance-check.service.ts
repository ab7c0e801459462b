import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, map, Observable, of, tap } from 'rxjs';
import { MainRoutes, MaintenanceRoutes } from './constants/main-routes';
import { ContentService } from './content.service';
import { MaintenanceSectionData, MaintenanceSectionsService } from './maintenance-sections.service';

/** The operator can close one home card for one kind of product. */
@Injectable({ providedIn: 'root' })
export class MaintenanceCheckService {
  private readonly router = inject(Router);
  private readonly content = inject(ContentService);
  private readonly sections = inject(MaintenanceSectionsService);

  /** Shows the notice, under the name of what was tapped, and says true. Without a file it is open. */
  isClosed(productID: number, widget: number, name: string): Observable<boolean> {
    return this.content
      .getStorage<MaintenanceSectionData>(productID, 'MAINTENANCE_WIDGET', widget)
      .pipe(
        catchError(() => of(null)),
        tap((notice) => {
          if (notice?.state) this.show({ ...notice, name });
        }),
        map((notice) => !!notice?.state),
      );
  }

  private show(notice: MaintenanceSectionData): void {
    this.sections.setData(notice);
    const page = MaintenanceRoutes.maintenanceIntranetTotalApp;
    // the home stays below
    const replaceUrl = this.router.url !== `/${MainRoutes.home}`;
    void this.router.navigateByUrl(page, { replaceUrl });
  }
}
