import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { Categorie, ConfirmOperationEnum } from '@zuv/models';
import { map } from 'rxjs';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { AlertesSliderComponent } from '../../shared/alertes/alertes-slider/alertes-slider.component';
import { ExternalContentDirective } from '../../shared/directives/external-content.directive';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { Journey } from '../../shared/journey/journey';
import { RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { securedSubmission } from '../../shared/securisation/secured-submission';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { CpteRenduHeaderComponent, tarifLine } from '../cpte-rendu-header.component';
import { AT_VALIDATION, getCpteRenduProjet, openStep, tarifOf } from '../wexil-screen';
import { WEXIL_PROVIDER } from '../wexil.provider';
import { feeRows } from './frais';

/** What the change sells, buys and costs; the saver agrees to it and confirms. */
@Component({
  selector: 'app-wexil-validation',
  imports: [
    AlertesSliderComponent,
    ConsentComponent,
    CpteRenduHeaderComponent,
    ExternalContentDirective,
    LoadedDirective,
    RecapLinesComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './wexil-validation.component.html',
  styles: '.funds + .funds { margin-top: var(--qeb-5); } .file { margin-top: var(--qeb-2); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilValidationComponent {
  private readonly wexil = inject(WEXIL_PROVIDER);
  private readonly journey = inject(Journey);
  protected readonly screen = openStep();

  protected readonly progress = AT_VALIDATION;
  protected readonly tarifLine = tarifLine;
  protected readonly societeGestion = inject(CONFIG_PROVIDER).societeGestion;
  protected readonly carouselOptions = {
    slidesPerView: 'auto',
    spaceBetween: 40,
    centeredSlides: true,
  } as const;
  protected readonly cpteRendu = getCpteRenduProjet();
  protected readonly deltaPlacement = this.wexil.entries().deltaPlacement!;
  protected readonly isMoving = Object.values(this.deltaPlacement).some(({ length }) => length);
  protected readonly tarif = tarifOf(this.screen.carte);
  protected readonly fraisGestion = rxResource({
    stream: () => this.wexil.getFraisGestionWexil().pipe(map(feeRows)),
  });
  protected readonly alertes = toSignal(this.wexil.getCommunications(Categorie.ROBOT_RECAP_SLIDER_BOTTOM), {
    initialValue: [],
  });
  protected readonly sending = securedSubmission(ErrorIndividuEnum.WEXIL_VALIADTION_ERROR);

  private readonly total = { label: 'wexil#montant_confie', amount: this.screen.carte.mtBrutWexil };
  protected readonly summary: StepSummary = {
    title: 'wexil#ui.page.wexil.repartition.cpte_rendu_titre',
    total: this.total,
  };
  protected readonly blocked = computed(
    () => !(this.tarif.hasValue() && this.fraisGestion.hasValue()) && 'wexil#validation.attendez',
  );

  protected validate(): void {
    const { plan, projet } = this.cpteRendu;
    this.sending.send({
      kind: ConfirmOperationEnum.WEXIL,
      summary: {
        lines: [{ label: 'wexil#plan', value: plan }, { label: 'wexil#projet', value: projet }, this.total],
      },
      request: credential => this.wexil.validateWexil(credential),
      // The consultation proposes a rebalancing itself.
      refused: () =>
        this.journey.chooseAgain(this.wexil.loadRequiredServices(), this.screen.backLink ?? 'proposition'),
      done: synthese => this.journey.finish({ ...synthese, projet, isMoving: this.isMoving }),
    });
  }
}
