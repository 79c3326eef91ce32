import { DestroyRef, inject, signal, type Type } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { OperationMigree } from '@zuv/models';
import { catchError, defer, finalize, forkJoin, map, type Observable, of, switchMap, take } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { REQUEST_FAILED } from '../../core/error-handler/global-error-handler';
import { isOpException } from '../../core/operation/operation-facts';
import type { OperationAffichee } from '../../core/operation/operation.model';
import { OPERATIONS_PROVIDER } from '../../core/operation/operations/operations.provider';
import { dialogOpener } from '../dialog/dialog-opener';
import type { OperationDetail } from './operation-detail.model';

/** Gathers what the dialog of an operation shows, then opens it. `operationOpener()` makes one. */
export class OperationOpener {
  private readonly app = inject(APP_PROVIDER);
  private readonly operations = inject(OPERATIONS_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly destroyed = inject(DestroyRef);
  private readonly pending = signal<string | null>(null);

  /** Identifier of the operation that is being gathered. Meanwhile nothing else opens. */
  readonly opening = this.pending.asReadonly();

  constructor(private readonly loadDialog: () => Promise<Type<unknown>>) {}

  /** `more` is laid over what was gathered. */
  open(operation: OperationAffichee, more: OperationDetail = {}): void {
    this.show(operation.idOpeInd ?? '', () =>
      this.gather(operation).pipe(map(data => ({ ...data, ...more }))),
    );
  }

  /** Reads the operation first; `flags` are laid under its record. */
  openById(idOpeInd: string, flags: OperationAffichee = {}): void {
    this.show(idOpeInd, () =>
      this.operations.getDetailsOi(idOpeInd).pipe(switchMap(record => this.gather({ ...flags, ...record }))),
    );
  }

  openMigree(ope: OperationMigree): void {
    this.show(ope.referenceOperation, () =>
      this.operations.getDetailsOpper(ope).pipe(map(opperDefined => ({ opperDefined, ope }))),
    );
  }

  private show(id: string, gather: () => Observable<OperationDetail>): void {
    if (this.pending() !== null) return;
    this.pending.set(id);
    defer(() => forkJoin([gather(), this.loadDialog()]))
      .pipe(
        takeUntilDestroyed(this.destroyed),
        finalize(() => this.pending.set(null)),
      )
      .subscribe({
        next: ([data]) =>
          this.dialog.open(this.loadDialog, data, { panelClass: 'dlg-large', disableClose: true }),
        error: ({ status }: { status?: number }) =>
          this.app.showSnackBar(
            status === 404
              ? { ...REQUEST_FAILED, message: 'journal#ui.page.journal.op.inconnue' }
              : REQUEST_FAILED,
          ),
      });
  }

  /** Only what the view of this type reads. */
  private gather(operation: OperationAffichee): Observable<OperationDetail> {
    const { type, referenceDS } = operation;
    const opzuvDefined = { isOpException: isOpException(operation), ...operation };
    return forkJoin([
      this.operations.getIndividu(),
      referenceDS ? this.operations.loadDemandeDeService(false) : of(null),
      type === 'ARB' ? this.operations.getFondsVl([operation]).pipe(catchError(() => of([]))) : of([]),
      type?.startsWith('RACH') ? this.ofWithdrawal(operation) : of({}),
    ]).pipe(
      map(([, , fondsVl, withdrawal]) => ({
        opzuvDefined,
        fondsVl,
        ds: this.operations.getDemandeServiceByReference(referenceDS),
        warningIban: !this.operations.hasIbanValide(),
        warningIbanInter: this.operations.hasIbanInternational(),
        ...withdrawal,
      })),
    );
  }

  private ofWithdrawal({ idOpeInd, instructions }: OperationAffichee): Observable<OperationDetail> {
    const line = instructions?.find(one => one.idOpeInd === idOpeInd);
    const instrument = line?.sensDeclenchement && line.idSousJacent;
    return forkJoin({
      // An instrument need not be a fund: the order then shows without today's price.
      fonds: instrument
        ? this.operations.getFond(instrument).pipe(
            take(1),
            catchError(() => of(null)),
          )
        : of(null),
      isAlertOfac: this.operations.isAlertOfac(),
      mtRetentionRachat: this.operations.getRetentionRachat(),
    });
  }
}
