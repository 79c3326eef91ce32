/*
 * Lets the saver pick a period in a dialog that is loaded on demand, then fetches the operations
 * of that period as a table or a PDF. Either button runs `downloadDoc`, which asks for the
 * identifiers of the documents first and for the files second. Success closes the dialogs, an
 * empty period opens a message, and a failure shows a snack bar.
 */
import { inject } from '@angular/core';
import { EMPTY, type Observable, switchMap, tap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ExtendedDialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import type { PeriodConfig } from '../../shared/forms/calendar-period-date-picker/calendar-period-date-picker.component';
import { DOWNLOAD_FAILED } from '../../shared/operation-detail/downloads';
import { JOURNAL_PROVIDER } from '../journal.provider';

/** The operations of a period, as a table or as a document. Make it in a field. */
export class ExportOperations {
  /**
   * `inject` works only in an injection context, which a component's field initialiser is and a
   * click handler isn't.
   */
  private readonly app = inject(APP_PROVIDER);
  private readonly journal = inject(JOURNAL_PROVIDER);
  private readonly dialog = dialogOpener();

  openCalendar(): void {
    const config: PeriodConfig = new ExtendedDialogModalConfig({
      title: 'journal#ui.page.operations.export.title',
      primaryBtn: { label: 'journal#ui.button.export_report', icon: 'download_for_offline' },
      secondaryBtn: { label: 'journal#ui.button.edit_doc_pdf', icon: 'picture_as_pdf' },
      events: {
        action1: (start: string, end: string) => this.downloadDoc(start, end, 'xls', 'XLS'),
        action2: (start: string, end: string) => this.downloadDoc(start, end, 'pdf', 'PDF'),
      },
    });
    this.dialog.open(
      () =>
        import('../../shared/forms/calendar-period-date-picker/calendar-period-date-picker.component').then(
          m => m.CalendarPeriodDatePickerComponent,
        ),
      config,
    );
  }

  /** Ends however it goes, which frees the dialog's buttons. */
  private downloadDoc(start: string, end: string, extension: string, typeDoc: string): Observable<unknown> {
    // `typeDoc` goes into the request, `extension` only into the file name. The `tap` at the end
    // doesn't swallow a failure: after the snack bar it still reaches whoever subscribed.
    return this.journal.getIdRUForDocumentExport(this.journal.individu?.id ?? '', start, end, typeDoc).pipe(
      switchMap(({ payload: ids }) => {
        if (ids.length)
          return this.journal.getDocumentJournal(ids, `ExportOperations-${start}-${end}.${extension}`);
        this.dialog.modal({
          title: 'journal#ui.page.operations.export.vide',
          msg: 'journal#ui.page.operations.export.vide_texte',
          primaryBtn: { label: 'journal#ui.page.operations.export.autre_periode' },
        });
        // Completes without a value, so `closeAll` isn't called and the message just opened stays.
        return EMPTY;
      }),
      tap({ next: () => this.dialog.closeAll(), error: () => this.app.showSnackBar(DOWNLOAD_FAILED) }),
    );
  }
}
