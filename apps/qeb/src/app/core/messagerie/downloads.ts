import { inject, Injectable } from '@angular/core';
import { mergeMap, type Observable } from 'rxjs';
import { APP_PROVIDER } from '../app/app.provider';
import { FILES } from '../device/files';

/** The files of messages and news, on their way to the saver. */
@Injectable({ providedIn: 'root' })
export class Downloads {
  private readonly app = inject(APP_PROVIDER);
  private readonly files = inject(FILES);

  save(fileName: string, file: Observable<Blob>): Observable<void> {
    return file.pipe(mergeMap(content => this.files.appSaveAs(fileName, content)));
  }

  /** Nothing on the page waits for a download: a snack bar tells when it fails. */
  start(download: Observable<unknown>): void {
    download.subscribe({
      error: () => this.app.showSnackBar({ message: 'help#help.download-failed', opts: { duration: 6000 } }),
    });
  }
}
