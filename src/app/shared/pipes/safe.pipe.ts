import { inject, Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import { isFrameable } from '../iframe/operator-pages';

/** Lets a frame show an address that the app or its back ends have built. It blocks files, data and scripts. */
@Pipe({ name: 'safe' })
export class SafePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address: string | null | undefined): SafeResourceUrl {
    const shown = address && isFrameable(address) ? address : '';
    return this.sanitizer.bypassSecurityTrustResourceUrl(shown);
  }
}
