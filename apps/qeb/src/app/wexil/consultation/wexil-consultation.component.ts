import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { frenchDay, monthsBetween } from '@zuv/utils';
import { map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { PROFIL_RISQUE_PROVIDER } from '../../core/survey/profil-risque.provider';
import type { CarteWexil } from '../../core/wexil/wexil-journey.model';
import { souhaitOf } from '../../core/wexil/wexil-rules';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { WexilPerformanceComponent } from '../cone/wexil-performance.component';
import { CpteRenduHeaderComponent } from '../cpte-rendu-header.component';
import { horizonOfSubscription } from '../echeance/horizon';
import { WexilAllocationComponent } from '../repartition/wexil-allocation.component';
import { wexilTag } from '../wexil-screen';
import { WEXIL_PROVIDER, type WexilProviderImpl } from '../wexil.provider';
import { entriesOfModification, stepFor } from './modification';

/** What a subscription shows. It never reads the journey's forms: they may hold a change that was given up. */
function viewOf(carte: CarteWexil, wexil: WexilProviderImpl) {
  const { idDispositif, libelleCarte: plan, codeProjet = '', profilProjet = '' } = carte;
  const echeance = horizonOfSubscription(carte).dateRealisation;
  return {
    carte,
    step: stepFor(carte),
    cpteRendu: {
      plan,
      projet: wexil.projetText(codeProjet),
      profil: wexil.profilTitle(profilProjet),
      echeance,
    },
    souhait: souhaitOf(idDispositif, codeProjet, profilProjet, echeance),
    yearsLeft: Math.max(monthsBetween(frenchDay(), echeance), 1) / 12,
  };
}

/** A plan under the managed allocation: how it stands, and the ways to change or end it. */
@Component({
  selector: 'app-wexil-consultation',
  imports: [
    CpteRenduHeaderComponent,
    FailureNoteComponent,
    LoadedDirective,
    SharedModule,
    SubnavComponent,
    WexilAllocationComponent,
    WexilPerformanceComponent,
  ],
  templateUrl: './wexil-consultation.component.html',
  styles: `
    @media (min-width: 960px) {
      .columns {
        grid-template-columns: minmax(0, 1fr) 352px;
        align-items: start;
        column-gap: var(--qeb-gutter);
      }
      .project {
        grid-area: 1 / 2;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilConsultationComponent {
  protected readonly wexil = inject(WEXIL_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly dialog = dialogOpener();

  protected readonly currentDate = frenchDay();
  /** Null while the saver is led to the home, for a plan that is unknown or has no subscription. */
  protected readonly view = rxResource({
    stream: () => this.wexil.loadRequiredServices().pipe(map(() => this.open())),
  });
  protected readonly wexilData = rxResource({
    params: () => (this.view.hasValue() ? this.view.value()?.souhait : undefined),
    stream: ({ params }) => this.wexil.calculRepartition(params),
  });
  /** The recap of a rebalancing shows its sells and buys. */
  protected readonly isWaiting = computed(
    () => this.view.hasValue() && this.view.value()?.step === 'validation' && !this.wexilData.hasValue(),
  );
  protected readonly ending = submission();

  constructor() {
    // A questionnaire answered before, elsewhere, is no part of the journey that starts here.
    inject(PROFIL_RISQUE_PROVIDER).setProgression(0);
  }

  protected onModify(carte: CarteWexil, modificationProjet = false): void {
    const placements = this.wexilData.hasValue() ? this.wexilData.value().placements : [];
    const entries = entriesOfModification(carte, placements, modificationProjet);
    this.wexil.setFormsData(entries);
    this.app.navigate(['/wexil', entries.urlRetourInfo.targetStep]);
  }

  protected askToEnd(carte: CarteWexil): void {
    this.dialog.modal({
      title: 'wexil#fin.question',
      msg: 'wexil#fin.texte',
      primaryBtn: { label: 'wexil#fin.arreter', do: () => this.end(carte) },
      tertiaryBtn: { label: 'wexil#fin.garder' },
    });
  }

  /** The plan that shows: the late answer to an order may have taken the chosen one out of the entries. */
  private end(carte: CarteWexil): void {
    this.ending.send(
      () => this.wexil.deleteAbonnementWexil(carte),
      () => {
        this.app.showSnackBar({ message: 'wexil#fin.faite' });
        this.app.navigate(['/wexil'], null, { replaceUrl: true });
      },
    );
  }

  private open() {
    const carte = this.wexil.getCarteChoisi();
    if (!carte?.statutProjet) {
      this.app.navigate(['/wexil'], null, { replaceUrl: true });
      return null;
    }
    this.app.setTc_vars(wexilTag('consultation', carte.codeRegroupement, carte.codeProjet));
    return viewOf(carte, this.wexil);
  }
}
