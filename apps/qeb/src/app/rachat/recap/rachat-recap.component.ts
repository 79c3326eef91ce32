import type { HttpErrorResponse } from '@angular/common/http';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { Categorie, IbanFlux } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import { catchError, map, of, throwError } from 'rxjs';
import { accountOf } from '../../core/individu/iban-change/comptes';
import { AlertesSliderComponent } from '../../shared/alertes/alertes-slider/alertes-slider.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { CodeTextPipe } from '../../shared/glossim/code-text.pipe';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import type { Message } from '../../shared/glossim/message';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { Journey } from '../../shared/journey/journey';
import { type RecapLine, RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { FormatPipe } from '../../shared/pipes/format.pipe';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { isVvdf } from '../calculs/plans';
import { type Destination, montantsOf, refusalOf, repartitionOf } from '../calculs/recap';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { PlafondComponent } from '../widgets/plafond.component';
import { chosenSummary } from '../widgets/summary';
import { rachatValidation } from '../widgets/validation';
import { DestinationComponent } from './destination.component';
import { RachatRecapPlanComponent } from './rachat-recap-plan.component';
import { RecapSeuilsComponent } from './recap-seuils.component';

/** All of the withdrawal once more. A one-off one is simulated at each opening; a schedule is validated here. */
@Component({
  selector: 'app-rachat-recap',
  imports: [
    AlertesSliderComponent,
    ConsentComponent,
    DestinationComponent,
    LoadedDirective,
    MessagePipe,
    PlafondComponent,
    RecapLinesComponent,
    RachatRecapPlanComponent,
    RecapSeuilsComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './rachat-recap.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatRecapComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  protected readonly journey = inject(Journey);
  private readonly amountText = inject(AmountTextPipe);
  private readonly codeText = inject(CodeTextPipe);
  private readonly format = inject(FormatPipe);
  private readonly chosen = chosenSummary();

  protected readonly validation = rachatValidation();
  protected readonly isParcoursRachatProgramme = this.rachat.isProgramme();
  protected readonly programme = this.isParcoursRachatProgramme ? '_programme' : '';
  protected readonly communications = toSignal(this.rachat.getAlerte(Categorie.RACHAT_RECAP_SLIDER_BOTTOM), {
    initialValue: [],
  });

  /** A refusal is an answer too: trying again would not change it. */
  protected readonly simulation = rxResource({
    params: () => !this.isParcoursRachatProgramme || undefined,
    stream: () =>
      this.rachat.getSimulation().pipe(
        map(() => ({ refusal: null })),
        catchError((failure: HttpErrorResponse) =>
          failure.status === 422 ? of({ refusal: this.reasonOf(failure) }) : throwError(() => failure),
        ),
      ),
  });

  protected readonly recap = computed(() => {
    const answer = this.rachat.simulationResponse();
    return (
      answer && {
        plans: repartitionOf(this.rachat.positions(), this.rachat.instructions(), answer),
        ...montantsOf(answer, this.rachat.modeReglement() === 'NOTAIRE'),
      }
    );
  });

  protected readonly destinations = computed((): Destination[] => {
    const montant = this.rachat.rachatProgParams()?.montant;
    if (!this.isParcoursRachatProgramme || !montant) return this.recap()?.destinations ?? [];
    return [{ type: accountOf(this.rachat.individu(), IbanFlux.VIR) ? 'VIROUT' : 'CHQOUT', montant }];
  });

  /** Deductible payments are taxed as income when they come out. */
  protected readonly declarationFiscale = computed(() => {
    const sold = this.rachat
      .positions()
      .filter(({ idDispositif }) =>
        this.rachat.instructions().some(line => line.idDispositif === idDispositif),
      );
    // What he chose from is read anew after a refusal: its savings may be gone.
    const poche = this.isParcoursRachatProgramme && this.rachat.souhaitEpargneForm();
    return [...sold, ...(poche ? [poche] : [])].some(isVvdf);
  });

  protected readonly termes = computed((): RecapLine[] => {
    const params = this.rachat.rachatProgParams();
    if (!params) return [];
    const { idEnt, codeRegroupement } = params;
    const entreprise = this.rachat.positionsEligiblesProg().find(one => one.idEnt === idEnt);
    return [
      { label: 'rachat#entreprise', value: entreprise?.nomEntreprise },
      {
        label: 'rachat#type_epargne',
        value: `rachat#ui.page.rachat.frequence.${codeRegroupement.toLowerCase()}`,
      },
      { label: 'rachat#ui.page.rachat.recap.montant_total_brut_programme', amount: params.montant },
      { label: 'ui.label.periodicite', value: `ui.label.frequence.${this.rachat.periodicite()}` },
      { label: 'rachat#programme.premier', value: this.format.transform(params.moisExecution, 'date') },
      params.montantTotal
        ? { label: 'rachat#programme.total', amount: params.montantTotal }
        : { label: 'rachat#programme.nombre', value: String(params.nombreOccurrencesDemande) },
      { label: 'rachat#programme.duree', value: this.rachat.montantPercuForm()?.dureeEstimee },
    ];
  });

  private readonly refusal = computed(() => this.simulation.hasValue() && this.simulation.value().refusal);

  /** After a refusal there is no withdrawal to sum up. */
  protected readonly summary = computed((): StepSummary | undefined => {
    const [chosen, recap] = [this.chosen(), this.recap()];
    if (!recap) return this.refusal() ? undefined : chosen;
    const frais = recap.frais.map(({ nomProduit, type, montantTTC }) => ({
      label:
        type === 'TAXES'
          ? 'rachat#recap.prelevements'
          : this.codeText.transform(nomProduit, 'vuxo-core:operations#operation.frais.libelle.'),
      amount: -montantTTC,
    }));
    return {
      title: chosen.title,
      lines: [chosen.total!, ...frais],
      total: { label: 'rachat#recap.net', amount: recap.montantTotal },
    };
  });

  protected readonly blocked = computed((): Message | null => {
    if (this.isParcoursRachatProgramme) return null;
    if (this.rachat.isAbovePlafond()) return this.plafondReason();
    if (this.recap()) return null;
    return this.refusal() || 'rachat#recap.simulation_attendue';
  });

  protected next(): void {
    if (this.isParcoursRachatProgramme) this.validation.validate(this.termes().slice(0, 5));
    else this.journey.next();
  }

  private reasonOf(failure: HttpErrorResponse): Message {
    const brut = sumAmounts(this.rachat.instructions().map(({ montant }) => montant));
    if (this.rachat.exceedsPlafond(brut)) return this.plafondReason();
    return refusalOf(failure);
  }

  private plafondReason(): Message {
    const restant = this.amountText.transform(this.rachat.infosRachatExceptionnel()?.montantTotalNetRestant);
    return { key: 'rachat#plafond.depasse', interpolation: { restant } };
  }
}
