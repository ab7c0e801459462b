import { Pipe, PipeTransform } from '@angular/core';

/** A number of any length in threes, however it was spaced. */
@Pipe({ name: 'numberSpace' })
export class NumberSpacePipe implements PipeTransform {
  transform(text: string | null | undefined): string | undefined {
    if (!text?.trim()) return undefined;
    return text
      .replaceAll(' ', '')
      .match(/.{1,3}/gs)
      ?.join(' ');
  }
}
