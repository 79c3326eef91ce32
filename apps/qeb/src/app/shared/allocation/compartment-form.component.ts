import { ChangeDetectionStrategy, Component, computed, input, untracked } from '@angular/core';
import { ProfilTextPipe } from '../dispositifs/profil-text.pipe';
import type { ModalFondData } from '../fonds/fiche-fond/modal-fond.component';
import { SharedModule } from '../shared.module';
import { AllocationFormComponent } from './allocation-form.component';
import type { CompartmentAllocation } from './compartment-allocation';
import { LineTemplateDirective } from './line-template.directive';

/** The lines of a `CompartmentAllocation`, with the profile of its managed part. Needs the texts of "versement". */
@Component({
  selector: 'app-compartment-form',
  imports: [AllocationFormComponent, LineTemplateDirective, ProfilTextPipe, SharedModule],
  template: `
    @let form = allocation();
    <app-allocation-form
      [allocation]="form.split"
      [typeDispositif]="typeDispositif()"
      [typeParcours]="typeParcours()"
    >
      @if (offersCurrent() && !form.isLone()) {
        <button
          type="button"
          class="btn"
          (click)="form.isApplied() ? form.isApplied.set(false) : form.appliquerRepartition()"
        >
          <trad [key]="form.isApplied() ? 'versement#placement.modifier' : 'versement#placement.appliquer'" />
        </button>
      }
      @if (opensFull()) {
        <p class="hint small quiet"><trad key="versement#placement.augmenter" /></p>
      }
      <ng-template [appLineOf]="form.split" let-line place="below">
        @if (!line.fond) {
          @if (!form.isApplied() && form.profils().length) {
            <div class="field">
              <label for="profil"><trad key="versement#placement.profil" /></label>
              <div class="box">
                <select id="profil" #profile (change)="form.profilDeRisque.set(profile.value)">
                  @if (!form.profilDeRisque()) {
                    <option value="" selected>{{ 'shared#allocation.choisir_profil' | translate }}</option>
                  }
                  @for (choice of form.profils(); track choice) {
                    <option [value]="choice" [selected]="choice === form.profilDeRisque()">
                      {{ choice | profilText }}
                    </option>
                  }
                </select>
                <app-icon name="arrow_simple_down" />
              </div>
            </div>
          } @else if (form.profilDeRisque() | profilText; as profil) {
            <p class="small quiet">
              <trad key="shared#allocation.profil" [interpolation]="{ profil }" />
            </p>
          }
        }
      </ng-template>
    </app-allocation-form>
  `,
  styles: `
    :host {
      display: block;
    }
    .field {
      max-width: 22rem;
      margin-top: var(--qeb-2);
    }
    /* Beside the switch of the unit, it takes a line of its own. */
    .hint {
      flex-basis: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompartmentFormComponent {
  readonly allocation = input.required<CompartmentAllocation>();
  readonly typeDispositif = input<string>();
  /** For the funds' sheets. */
  readonly typeParcours = input<ModalFondData['typeParcours']>();
  /** A button takes the allocation in force as it is. */
  readonly offersCurrent = input(false);

  /** Everything was placed when the lines opened to her: whatever she adds to one is undone at first. */
  protected readonly opensFull = computed(() => {
    const { split } = this.allocation();
    const lines = split.lines();
    return lines.length > 1 && !lines.some(({ locked }) => locked) && untracked(split.rest) === 0;
  });
}
