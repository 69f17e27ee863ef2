import { inject, Injectable } from '@angular/core';
import { mergeMap, Observable, takeUntil } from 'rxjs';
import { DeviceService } from '@core/services/device.service';
import { CurrentPersonService } from '@core/store/current-person.service';

export interface FileDownloadOptions {
  /** As the API returned it, with its MIME type. */
  file: Blob;
  /** The beginning of the saved file's name. */
  fileName: string;
  appName: string;
}

/** Saves files that the client has fetched itself: as a download or, on phones, wherever the user shares them to. */
@Injectable({ providedIn: 'root' })
export class FileDownloadService {
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly device = inject(DeviceService);

  /** For a file that is still on its way. Once its owner has left, the next person must not find it. */
  fetchFile(file$: Observable<Blob>, names: Omit<FileDownloadOptions, 'file'>): Observable<void> {
    return file$.pipe(
      takeUntil(this.currentPerson.changed$),
      mergeMap((file) => this.downloadFile({ file, ...names })),
    );
  }

  async downloadFile({ file, fileName, appName }: FileDownloadOptions): Promise<void> {
    const extension = file.type.split('/').at(-1)?.split(';')[0].trim();
    const name = `${fileName}-${appName}-${new Date().toISOString()}.${extension}`;
    if (this.device.isNative()) await this.share(file, name);
    else this.save(file, name);
  }

  private save(file: Blob, name: string): void {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(file);
    link.download = name;
    link.click();
    URL.revokeObjectURL(link.href);
  }

  private async share(file: Blob, name: string): Promise<void> {
    const [{ Directory, Filesystem }, { Share }] = await Promise.all([
      import('@capacitor/filesystem'),
      import('@capacitor/share'),
    ]);
    const data = await readAsDataUrl(file);
    const { uri } = await Filesystem.writeFile({ path: name, data, directory: Directory.Cache });
    await Share.share({ files: [uri] }).catch((error: Error) => {
      // Closing the share sheet is a choice, not a failure.
      if (!/cancel/i.test(error.message)) throw error;
    });
  }
}

function readAsDataUrl(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}
