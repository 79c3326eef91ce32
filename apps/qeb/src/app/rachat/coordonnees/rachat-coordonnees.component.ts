import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { IbanFlux } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { PROOF_ERRORS, proofFailureText, Proofs, proofsOfPacks } from '../../core/documents/proofs';
import { accountOf } from '../../core/individu/iban-change/comptes';
import { ComptesBancaires } from '../../core/individu/iban-change/comptes-bancaires';
import { isNPAI } from '../../core/individu/individu.model';
import { filterIbanNotairePack } from '../../core/juridique/juridique.utils';
import { CartesChoixComponent } from '../../shared/forms/carte-choix/cartes-choix.component';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { UploadListePieceComponent } from '../../shared/forms/file-upload/upload-liste-piece.component';
import { submission } from '../../shared/forms/submission';
import { AdresseDestinataireComponent } from '../../shared/individu/address/adresse-destinataire.component';
import { CompteBancaireComponent } from '../../shared/individu/iban-change/compte-bancaire.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { chosenSummary } from '../widgets/summary';

/** Where the money goes: the saver's account, a cheque to his address, or his notary. */
@Component({
  selector: 'app-rachat-coordonnees',
  imports: [
    AdresseDestinataireComponent,
    CartesChoixComponent,
    CompteBancaireComponent,
    FailureNoteComponent,
    LoadedDirective,
    SharedModule,
    StepComponent,
    UploadListePieceComponent,
  ],
  templateUrl: './rachat-coordonnees.component.html',
  styles: '.choices { grid-template-columns: 1fr 1fr; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatCoordonneesComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  protected readonly proofs = inject(Proofs);
  private readonly app = inject(APP_PROVIDER);
  private readonly comptes = inject(ComptesBancaires);
  private readonly journey = inject(Journey);
  private readonly uploadListpieceComp = viewChild(UploadListePieceComponent);

  protected readonly summary = chosenSummary();
  /** It brings the account that is in force by now. Only a cheque can't do without: its address may be changing. */
  protected readonly dossier = rxResource({ stream: () => this.comptes.getDossier() });
  protected readonly packsNotaire = filterIbanNotairePack(this.rachat.sousMotifChoisi()?.listePacks ?? []);
  protected readonly sending = submission(...PROOF_ERRORS);
  protected readonly failure = computed(() => proofFailureText(this.sending.failure()));

  protected readonly isIbanNotaire = computed(() => this.rachat.modeReglement() === 'NOTAIRE');
  /** Available savings go to the saver also when the rest goes to a notary. */
  protected readonly paysSaver = computed(() => !this.isIbanNotaire() || this.rachat.instructionDispo());
  protected readonly byCheque = computed(
    () => this.paysSaver() && !accountOf(this.rachat.individu(), IbanFlux.VIR),
  );

  protected readonly blocked = computed(() => {
    if (this.dossier.hasValue()) {
      const { individu, demandes } = this.dossier.value();
      const isDoubtful =
        !individu.adressePrincipaleDto || isNPAI(individu) || demandes.adresseIndividu?.state;
      if (this.byCheque() && isDoubtful) return 'rachat#coordonnees.adresse_incertaine';
    } else if (this.byCheque() || this.dossier.isLoading()) return 'rachat#coordonnees.inconnues';
    return this.uploadListpieceComp()?.valid() === false && 'rachat#coordonnees.rib_notaire_manquant';
  });

  protected tagValidation(): void {
    const chapter2 = this.rachat.nomMotifForTag();
    this.app.tag.click({
      elem: this,
      name: 'valider',
      chapter1: 'retrait',
      chapter2,
      level2: '2',
      type: 'action',
    });
  }

  /** The notary's bank details join the batch of the case's proofs. */
  protected envoi(): void {
    const [list, basis] = [this.uploadListpieceComp(), this.rachat.sousMotifChoisi()];
    if (!list || !basis) return this.navigateToNextPage();
    this.sending.send(
      () =>
        this.proofs.send(proofsOfPacks(basis, list.value().pieces), {
          into: this.rachat.dataParcours()?.lotUpload,
        }),
      () => {
        this.rachat.validateUploadIbanNotaire();
        this.navigateToNextPage();
      },
    );
  }

  private navigateToNextPage(): void {
    this.rachat.validateReglement();
    this.journey.next();
  }
}
