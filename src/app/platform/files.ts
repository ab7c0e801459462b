import { inject, Injectable } from '@angular/core';
import type { Directory } from '@capacitor/filesystem';
import { Phone } from './phone';
import { record } from './recorder';

/** Saves what the customer asked to keep, and hands it to other apps. */
@Injectable({ providedIn: 'root' })
export class Files {
  private readonly phone = inject(Phone);

  /**
   * Saves Base64 data, plain or as a data URL, in the app's own folder, over a file of that name. Returns its address
   * on the phone; a browser downloads it instead. Phones find the app that opens a file by its extension, so a missing
   * one is added.
   */
  async save(name: string, base64: string, type: string): Promise<string | undefined> {
    const last = lastPathComponent(name);
    if (!last) throw new Error('a file needs a name');
    const extension = `.${type.split('/')[1]}`;
    const path = last.toLowerCase().endsWith(extension) ? last : last + extension;
    const data = base64.replace(/^data:[^,]*,/, '').replace(/\s/g, '');
    atob(data); // throws when this is no Base64
    const folder = this.phone.isIos ? 'LIBRARY_NO_CLOUD' : 'EXTERNAL'; // neither folder is in a backup
    record('files', 'save', { folder, path, type, data });
    if (!this.phone.isNative) {
      const link = document.createElement('a');
      link.href = `data:${type};base64,${data}`;
      link.download = path;
      link.click();
      return undefined;
    }
    const { Filesystem } = await import('@capacitor/filesystem');
    const directory = folder as Directory;
    return (await Filesystem.writeFile({ path, data, directory, recursive: true })).uri;
  }

  /** Shows a saved file. Where the phone has no app for it, the customer can hand it on. */
  async open(uri: string): Promise<void> {
    const { FileViewer } = await import('@capacitor/file-viewer');
    // Android does not decode the path by itself
    const path = this.phone.isAndroid ? decodeURIComponent(uri) : uri;
    try {
      await FileViewer.openDocumentFromLocalPath({ path });
    } catch {
      const { Share } = await import('@capacitor/share');
      await Share.share({ files: [uri], dialogTitle: 'Compartir' });
    }
  }

  /** Opens the phone's share sheet with a text and a link, or a file as a data URL. */
  async share(what: { title?: string; text?: string; url: string }): Promise<void> {
    record('files', 'share', what);
    const { Share } = await import('@capacitor/share');
    if (!(await Share.canShare()).value) return;
    const { url, ...words } = { ...what, dialogTitle: 'Compartir' };
    const type = /^data:(\w+\/(\w+))/.exec(url);
    if (!type) return void (await Share.share({ url, ...words }));
    const name = `zelkoran.${type[2]}`;
    if (this.phone.isNative) {
      const { Directory, Filesystem } = await import('@capacitor/filesystem');
      const data = url.slice(url.indexOf(',') + 1);
      const file = { path: name, data, directory: Directory.Cache };
      await Share.share({ ...words, files: [(await Filesystem.writeFile(file)).uri] });
    } else {
      const content = await (await fetch(url)).blob();
      await navigator.share({ ...words, files: [new File([content], name, { type: type[1] })] });
    }
  }
}

/** The last part of a name that comes from outside: it must not lead out of the folder. */
function lastPathComponent(name: string): string {
  const last = name.split(/[\\/]/).at(-1)?.trim() ?? '';
  return /^\.*$/.test(last) ? '' : last;
}
