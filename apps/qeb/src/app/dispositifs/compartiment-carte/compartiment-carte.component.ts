import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { frenchDay } from '@zuv/utils';
import { SharedModule } from '../../shared/shared.module';

/** One sub-plan of a plan whose money is not told apart by origin. */
@Component({
  selector: 'app-compartiment-carte',
  imports: [RouterLink, SharedModule],
  template: `
    <h2>{{ libelle() }}</h2>
    <p class="small quiet">
      {{
        modeGestion().toLowerCase() | codeText: 'dispositif#ui.page.dispositif.modeGestion.' : modeGestion()
      }}
    </p>
    <p class="amt-l" appPrice [price]="mtBrut()"></p>
    <p class="small quiet">
      <trad
        key="dispositif#ui.page.dispositif.compartiment.valeur"
        [interpolation]="{ date: today | format: 'date' }"
      />
    </p>
    <a class="go" [routerLink]="url()" [queryParams]="isManaged() ? null : { type: idCompartiment() }">
      <trad key="dispositif#ui.page.dispositif.origine.detail" />
      <app-icon class="i-s" name="arrow_simple_next" />
    </a>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: flex-start;
      height: 100%;
    }
    h2 {
      font: var(--mat-sys-title-medium);
    }
    .amt-l {
      margin-top: 16px;
    }
    .go {
      margin-top: auto;
      padding-top: 12px;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompartimentCarteComponent {
  readonly mtBrut = input.required<number>();
  readonly libelle = input.required<string>();
  readonly modeGestion = input.required<string>();
  readonly codeDispositifMetier = input.required<string>();
  readonly idCompartiment = input.required<string>();

  protected readonly today = frenchDay();
  protected readonly isManaged = computed(() => this.modeGestion() === 'PILOTE');
  protected readonly url = computed(() => {
    const plan = ['/dispositif', this.codeDispositifMetier()];
    return this.isManaged() ? [...plan, 'pilotee', this.idCompartiment()] : [...plan, 'nonPilotee'];
  });
}
