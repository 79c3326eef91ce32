/*
 * Records that the saver has been warned, then closes. The injected data feeds both the display
 * and the request: two fields split it into a list or a single fund, while continuer brings both
 * shapes back to one list and maps it to events. The dialog closes in the second callback given to
 * the submission helper, so a request that fails leaves it open with the funds still at hand.
 */
import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { MatCheckbox } from '@angular/material/checkbox';
import type { PositionFonds } from '@zuv/models';
import type { EvenementDetails } from '../../../core/individu/individu.model';
import { FondRecyclageProvider } from '../../../core/dispositifs/fond-recyclage/fond-recyclage.provider';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { submission } from '../../forms/submission';
import { SharedModule } from '../../shared.module';

export type FondEnRecyclage = Pick<PositionFonds, 'libelle' | 'dateFinTrtII'> & { libelleFonds?: string };

/**
 * Some of the chosen funds take no orders until a day: the saver ticks that he knows it, or goes back.
 * Its data is one fund, or a list of them. It closes with true once the back end has recorded the acknowledgement.
 *
 *     this.dialog.open<true>(
 *       () => import('…/alerte-fond-recyclage.component').then(m => m.AlerteFondRecyclageComponent),
 *       funds.length === 1 ? funds[0] : funds,
 *       { disableClose: true },
 *     ).closed.subscribe(confirmed => …);
 */
@Component({
  selector: 'app-alerte-fond-recyclage',
  imports: [DialogModalComponent, FailureNoteComponent, MatCheckbox, ReactiveFormsModule, SharedModule],
  templateUrl: './alerte-fond-recyclage.component.html',
  styles: `
    li {
      padding: 8px 0;
      border-bottom: 1px solid var(--qeb-line);
    }
    p,
    ul {
      margin-bottom: 12px;
    }
    mat-checkbox {
      margin-inline-start: -11px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlerteFondRecyclageComponent {
  private readonly data = inject<FondEnRecyclage | FondEnRecyclage[]>(DIALOG_DATA);
  private readonly provider = inject(FondRecyclageProvider);
  protected readonly ref = inject<DialogRef<true>>(DialogRef);

  /**
   * For a single object multipleFonds is null, and for a list fond is null, so at most one of the
   * two is set. A list of one item still counts as several, which is why callers unwrap it first.
   */
  protected readonly multipleFonds = Array.isArray(this.data) ? this.data : null;
  protected readonly fond = Array.isArray(this.data) ? null : this.data;
  /**
   * Starts unticked and therefore invalid: requiredTrue accepts only the value true.
   */
  protected readonly checkControl = new FormControl(false, Validators.requiredTrue);
  protected readonly sending = submission();

  protected continuer(): void {
    // flat removes one level at most, so a single fund becomes [fund] and a list [a, b] stays [a,
    // b]. Either way there is one event for each fund.
    this.sending.send(
      () => this.provider.generateEvtAcquitementRecyclage([this.data].flat().map(toEvenement)),
      () => this.ref.close(true),
    );
  }
}

/**
 * The label libelleFonds wins over libelle, which steps in only when the former is null or
 * undefined.
 */
function toEvenement({ libelleFonds, libelle, dateFinTrtII }: FondEnRecyclage): EvenementDetails {
  return {
    listeBnEvtDetail: [
      { donnee: 'Libellé du fond', valeurAvant: libelleFonds ?? libelle, valeurApres: '' },
      { donnee: 'Date de fin de recyclage', valeurAvant: dateFinTrtII ?? '', valeurApres: '' },
    ],
  };
}
