import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83, type DemandeTransfertEntrant } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { DemandeTransfertEntrantSteps } from '../../core/demande-transfert-entrant/demande-transfert-entrant.model';
import { ButtonsAlignment } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FieldComponent } from '../../shared/forms/field.component';
import { SharedModule } from '../../shared/shared.module';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { DEMANDETRANSFERTENTRANT_PROVIDER } from '../demande-transfert-entrant.provider';
import type { Offre, TransfertType } from '../offre';

/** What is brought in: savings, by where they come from, or an older contract, by the one that takes it over. */
@Component({
  selector: 'app-demande-transfert-accueil',
  imports: [FieldComponent, LoadedDirective, NothingComponent, ReactiveFormsModule, RouterLink, SharedModule],
  templateUrl: './accueil.component.html',
  styleUrls: ['../step.scss', './accueil.component.scss'],
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccueilComponent implements OnInit {
  private readonly transfert = inject(DEMANDETRANSFERTENTRANT_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');

  readonly offre = input.required<Offre>();
  /** The contracts are to be read again. */
  readonly retry = output();

  protected readonly demandes = rxResource({ stream: () => this.transfert.getDemandesTransfertEntrant() });
  protected readonly typeControl = new FormControl<TransfertType>('epargne', { nonNullable: true });
  protected readonly contratControl = new FormControl('', { nonNullable: true });
  protected readonly transfertTypeSelecteur = toSignal(this.typeControl.valueChanges);
  protected readonly sousMotifBaseJuridique = signal('');
  protected readonly contrat = this.transfert.contratPerSelected;

  /** The sub-motive to go on with; empty until the saver has chosen what it needs. */
  protected readonly code = computed(() => {
    if (this.transfertTypeSelecteur() === 'epargne') return this.sousMotifBaseJuridique();
    return this.contrat() && !this.contrat()?.art82 ? CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83 : '';
  });

  constructor() {
    inject(APP_PROVIDER).setTc_vars({ name: 'accueil_transfert', chapter1: 'transfert', level2: 2 });
    this.contratControl.valueChanges.subscribe(idContrat =>
      this.transfert.disptachIdContratPerSelected(idContrat),
    );
    effect(() => {
      const [only, ...others] = this.offre().contratsPer ?? [];
      if (only && !only.art82 && !others.length) this.contratControl.setValue(only.idContrat);
    });
    afterNextRender(() => this.heading().nativeElement.focus({ preventScroll: true }));
  }

  ngOnInit(): void {
    this.typeControl.setValue(this.offre().type);
  }

  protected openPending(demandes: readonly DemandeTransfertEntrant[]): void {
    this.dialog.open(
      () => import('./demandes-dialog.component').then(m => m.DemandesDialogComponent),
      demandes,
    );
  }

  protected openExplanation(sousMotif: string): void {
    const key = `demande-transfert-entrant#ui.page.first_page.sous_motif_base_juridique.transfert_zuv_${sousMotif}`;
    this.dialog.modal({
      title: `${key}_help_title`,
      msg: `${key}_help_description`,
      buttonsAlign: ButtonsAlignment.Right,
      secondaryBtn: { label: 'default#ui.button.close' },
    });
  }

  protected navigate(): void {
    if (!this.code()) return;
    this.transfert.disptachUpdatePathParamsRequest();
    this.transfert.updateFormStep(DemandeTransfertEntrantSteps.DTE_UPLOAD_FICHIERS, this.code());
  }
}
