import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import { isHandled } from '../api/handled-error';
import { handleMissingCode } from '../missing-code';
import { ObservabilityService } from './observability.service';

/** Reports uncaught errors to monitoring and writes them to the console. Never fails itself. */
@Injectable()
export class AppErrorHandler extends ErrorHandler {
  private readonly observabilityService = inject(ObservabilityService);
  private readonly injector = inject(Injector);

  override handleError(error: unknown): void {
    if (isHandled(error)) return; // the customer already sees the page for it
    try {
      this.observabilityService.browserNoticeError(error);
      this.observabilityService.mobileRecordError(error);
      if (!handleMissingCode(error, this.injector)) super.handleError(error);
    } catch (failure) {
      console.error('Reporting to the monitoring service failed', failure);
    }
  }
}
