import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { PanachagePerimetreEnum } from '@zuv/models';
import { PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';
import { CompartimentPipe } from '../../shared/dispositifs/compartiment.pipe';
import { CartesChoixComponent } from '../../shared/forms/carte-choix/cartes-choix.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { CompartimentInconnuComponent } from '../compartiment/compartiment-inconnu.component';
import { routedNames } from '../compartiment/routed-compartiment';
import { motifRejet, perimetresOf } from './perimetre';

const ICONS: Partial<Record<PanachagePerimetreEnum, string>> = {
  [PanachagePerimetreEnum.FLUX]: 'right_hourglass_grey.svg',
  [PanachagePerimetreEnum.STOCK]: 'piggybank_grey.svg',
  [PanachagePerimetreEnum.FLUX_STOCK]: 'split.svg',
};

/** What the switch applies to: future payments, holdings, or both. Or why there can be none. */
@Component({
  selector: 'app-arbitrage-perimetre',
  imports: [CartesChoixComponent, CompartimentInconnuComponent, LoadedDirective, SharedModule, StepComponent],
  template: `
    <app-step
      question="panachage#perimetre.question"
      backTo="/arbitrage"
      [label]="perimetres().length ? 'ui.button.continuer' : null"
      [summary]="summary()"
      [blocked]="reason"
      (next)="next()"
    >
      <ng-container *appLoaded="compartiment; let found">
        @if (!found) {
          <app-compartiment-inconnu backTo="/arbitrage" />
        } @else if (perimetres().length) {
          <div class="choices choices-rows">
            @for (perimetre of perimetres(); track perimetre) {
              <app-carte-choix
                [text]="'panachage#perimetre.' + perimetre"
                [descriptionKey]="'panachage#perimetre.detail.' + perimetre"
                [imageLink]="icons[perimetre]"
                [active]="perimetre === choixPerimetre()"
                (click)="choixPerimetre.set(perimetre)"
              />
            }
          </div>
        } @else {
          <p class="note note-warning">
            <app-icon name="danger" />
            <trad [key]="motifRejet(found.options)" />
          </p>
        }
      </ng-container>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitragePerimetreComponent {
  private readonly panachage = inject(PANACHAGE_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly names = routedNames();
  private readonly nameOf = inject(CompartimentPipe);

  protected readonly compartiment = rxResource({
    stream: () => this.panachage.loadCompartiment(...this.names),
  });
  private readonly found = computed(() => (this.compartiment.hasValue() ? this.compartiment.value() : null));
  protected readonly perimetres = computed(() => {
    const found = this.found();
    return found ? perimetresOf(found.options) : [];
  });
  protected readonly summary = computed((): StepSummary | undefined => {
    const found = this.found();
    if (!found) return undefined;
    return {
      title: found.affiliation.nomContrat,
      lines: [{ label: 'arbitrage#accueil.compartiment', value: this.nameOf.transform(found.compartiment) }],
      total: { label: 'panachage#encours', amount: found.compartiment.montantEncours },
    };
  });

  protected readonly icons = ICONS;
  protected readonly motifRejet = motifRejet;
  protected readonly choixPerimetre = signal(this.panachage.choixPerimetre);
  protected readonly reason = computed(
    () => !this.perimetres().includes(this.choixPerimetre()!) && 'panachage#perimetre.choisissez',
  );

  protected next(): void {
    this.panachage.savePerimetre(this.choixPerimetre()!);
    this.journey.next();
  }
}
