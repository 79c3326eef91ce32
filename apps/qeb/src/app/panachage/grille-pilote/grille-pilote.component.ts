import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import {
  ConfirmOperationEnum,
  PanachageModeGestionEnum,
  PanachagePerimetreEnum,
  type PositionDispositif,
} from '@zuv/models';
import { map, tap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { toGraphePilote } from '../../core/dispositifs/graphe-pilote/graphe-pilote';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';
import { partOf } from '../../core/panachage/repartition-cible';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { CloneurPermDirective } from '../../shared/directives/cloneur-perm.directive';
import { GraphePiloteComponent } from '../../shared/dispositifs/grille-pilote/graphe-pilote.component';
import { ProfilTextPipe } from '../../shared/dispositifs/profil-text.pipe';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { motifRejet } from '../arbitrage/perimetre';
import { grapheParams } from './graphe-params';

/** The insurer has taken the request, and cancelled it at once. To the code's dialog that is a refusal. */
class NotCarriedOut extends Error {
  readonly status = 422;
}

/** Changes the risk profile of a compartment's managed part, and shows beforehand what that would make of it. */
@Component({
  selector: 'qeb-grille-pilote',
  imports: [CloneurPermDirective, GraphePiloteComponent, LoadedDirective, ProfilTextPipe, SharedModule],
  templateUrl: './grille-pilote.component.html',
  styleUrl: '../../shared/dispositifs/grille-pilote/grille-pilote.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GrillePiloteComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly panachage = inject(PANACHAGE_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly profils = inject(ProfilTextPipe);

  readonly dispositif = input.required<PositionDispositif>();
  /** The profile that is now in force. */
  readonly updateProfil = output<string>();

  /** Undefined, which is a failure, when the insurer doesn't know this managed part. */
  protected readonly offer = rxResource({
    params: this.dispositif,
    stream: ({ params: { codeDispositifMetier, codePocheEpargneRetraite } }) =>
      this.panachage.loadCompartiment(codeDispositifMetier, codePocheEpargneRetraite ?? '').pipe(
        map(found => {
          const pilote = found && partOf(found.compartiment, PanachageModeGestionEnum.PILOTE);
          if (!pilote) return undefined;
          const { cible, options } = found;
          return { cible, pilote, refusal: options.flux && options.stock ? undefined : motifRejet(options) };
        }),
      ),
  });
  private readonly pilote = computed(() => (this.offer.hasValue() ? this.offer.value().pilote : undefined));
  protected readonly profilDeRisque = linkedSignal(() => this.pilote()?.profilDeRisque ?? undefined);
  protected readonly isOther = computed(
    () => this.profilDeRisque() !== (this.pilote()?.profilDeRisque ?? undefined),
  );

  /** Its series stay in the insurer's order. */
  protected readonly preview = rxResource({
    params: this.profilDeRisque,
    stream: ({ params }) =>
      this.panachage
        .loadGraphePilote(grapheParams(this.dispositif(), params))
        .pipe(map(({ arbitrageHorizon: path }) => ({ ...toGraphePilote(path), series: path.series }))),
  });

  protected readonly sending = securedSubmission(ErrorIndividuEnum.ARBITRAGE_VALIDATION_ERROR);

  protected onSubmit(event: Event): void {
    event.preventDefault();
    const { cible } = this.offer.value()!;
    const profilDeRisque = this.profilDeRisque()!;
    const body = { perimetre: PanachagePerimetreEnum.FLUX_STOCK, investissementAHorizon: { profilDeRisque } };
    this.sending.send({
      kind: ConfirmOperationEnum.ARBITRAGE,
      summary: {
        lines: [{ label: 'panachage#profil.nouveau', value: this.profils.transform(profilDeRisque) }],
      },
      request: credential =>
        this.panachage.postRepartition(cible, { ...body, ...credential }).pipe(
          tap(({ statut }) => {
            if (statut === 'ANNULE') throw new NotCarriedOut();
          }),
        ),
      explain: ({ error }) => (error instanceof NotCarriedOut ? 'panachage#profil.annule' : undefined),
      done: () => {
        this.panachage.reloadDispositifs();
        this.updateProfil.emit(profilDeRisque);
        this.dialog.closeAll();
      },
      showOutcome: () => {
        const { codeDispositifMetier, idDispositif } = this.dispositif();
        this.panachage.reloadDispositifs();
        this.app.navigate(['/panachage', codeDispositifMetier, 'origine', idDispositif, 'pilote']);
      },
    });
  }
}
