import { inject, Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import { schemeOf } from '../../core/links/link-opener.service';

/** Lets a frame show an address that the app or its back ends have built; one that is code stays out. */
@Pipe({ name: 'safe' })
export class SafePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address: string | null | undefined): SafeResourceUrl {
    const isCode = schemeOf(address ?? '') === 'javascript:';
    return this.sanitizer.bypassSecurityTrustResourceUrl(isCode ? '' : (address ?? ''));
  }
}
