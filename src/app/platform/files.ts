import { inject, Injectable } from '@angular/core';
import { Phone } from './phone';

/** Saves what the customer asked to keep, and hands it to other apps. */
@Injectable({ providedIn: 'root' })
export class Files {
  private readonly phone = inject(Phone);

  /** Saves Base64 data; gives its address on the phone, or nothing where a browser has downloaded it. */
  async save(name: string, base64: string, type: string): Promise<string | undefined> {
    const file = lastPathComponent(name);
    if (!file) throw new Error('a file needs a name');
    if (!this.phone.isNative) {
      const link = document.createElement('a');
      link.href = `data:${type};base64,${base64}`;
      link.download = file;
      link.click();
      return undefined;
    }
    const { Directory, Filesystem } = await import('@capacitor/filesystem');
    const saved = await Filesystem.writeFile({
      path: file,
      data: base64,
      directory: Directory.Cache,
    });
    return saved.uri;
  }

  /** Opens the phone's share sheet with a saved file, a text or a link. */
  async share(what: { title?: string; text?: string; url?: string }): Promise<void> {
    const { Share } = await import('@capacitor/share');
    if ((await Share.canShare()).value) await Share.share(what);
  }
}

/** Names come from web pages and replies: nothing may lead out of the folder. */
export function lastPathComponent(name: string): string {
  const last = name.split(/[\\/]/).at(-1)?.trim() ?? '';
  return /^\.*$/.test(last) ? '' : last;
}
