import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { RetirementWaysComponent } from '../../shared/dispositifs/retirement-ways.component';
import { SharedModule } from '../../shared/shared.module';
import { RachatDetailNonEligibleComponent } from '../blocages/rachat-detail-non-eligible.component';
import type { ResumeEpargne } from '../calculs/situation';

/** Available and unavailable savings under one bar, each with its way out. */
@Component({
  selector: 'app-resume-epargne',
  imports: [RachatDetailNonEligibleComponent, RetirementWaysComponent, RouterLink, SharedModule],
  template: `
    @let epargne = resume();
    <div class="split" aria-hidden="true">
      @if (epargne.montantDisponible) {
        <i class="is-free" [style.--v]="epargne.montantDisponible"></i>
      }
      @if (epargne.montantTotalIndispo) {
        <i class="is-held" [style.--v]="epargne.montantTotalIndispo"></i>
      }
    </div>
    <div class="duo">
      <section class="is-free">
        <h3 class="swatch"><trad key="rachat#disponible" /></h3>
        <p class="amt-l" appPrice [price]="epargne.montantDisponible"></p>
        <p class="small quiet">
          <trad
            [key]="epargne.montantDisponible ? 'rachat#accueil.dispo_texte' : 'rachat#accueil.dispo_aucune'"
          />
        </p>
        <app-rachat-detail-non-eligible
          [mtNonEligible]="epargne.montantNonEligibleDispo"
          [dispositif]="epargne.dispositifBlocageDispo"
          [mtEligible]="epargne.montantDisponible"
        />
        @if (epargne.montantDisponible) {
          <button
            type="button"
            class="btn"
            [class.btn-main]="!isOpen()"
            [attr.aria-busy]="pending()"
            (click)="dispo.emit()"
          >
            <trad key="rachat#accueil.retirer" />
            @if (pending()) {
              <i class="spin"></i>
            } @else {
              <app-icon class="i-s" name="arrow_simple_next" />
            }
          </button>
        } @else if (epargne.montantTotalIndispo) {
          <a class="go" routerLink="/dashboard/echeances">
            <trad key="rachat#accueil.echeancier" />
            <app-icon class="i-s" name="arrow_simple_next" />
          </a>
        }
      </section>
      <section class="is-held">
        <h3 class="swatch"><trad key="rachat#indisponible" /></h3>
        <p class="amt-l" appPrice [price]="epargne.montantTotalIndispo"></p>
        @let isAllBlocked =
          !!epargne.montantTotalIndispo && epargne.montantNonEligibleIndispo === epargne.montantTotalIndispo;
        @if (!isAllBlocked) {
          <p class="small quiet">
            <trad
              [key]="
                epargne.montantTotalIndispo ? 'rachat#accueil.indispo_texte' : 'rachat#accueil.indispo_aucune'
              "
            />
          </p>
        }
        <app-rachat-detail-non-eligible
          [mtNonEligible]="epargne.montantNonEligibleIndispo"
          [dispositif]="epargne.dispositifBlocage"
          [mtEligible]="isAllBlocked ? 0 : undefined"
        />
        @if (epargne.montantTotalIndispo) {
          <button
            type="button"
            class="btn"
            [class.btn-main]="!isOpen() && !epargne.montantDisponible"
            [attr.aria-expanded]="isOpen()"
            (click)="indispo.emit()"
          >
            <trad key="rachat#accueil.debloquer" />
            <app-icon class="i-s" [name]="isOpen() ? 'arrow_simple_up' : 'arrow_simple_down'" />
          </button>
        }
      </section>
      @if (epargne.attendRetraite) {
        <app-retirement-ways />
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .is-free {
      --plan: var(--qeb-ink);
    }
    .is-held {
      --plan: var(--qeb-mark);
    }
    .duo {
      display: grid;
      gap: var(--qeb-5);
      margin-top: var(--qeb-5);
    }
    section {
      display: flex;
      flex-direction: column;
      gap: var(--qeb-1);
    }
    section + section {
      padding-top: var(--qeb-5);
      border-top: 1px solid var(--qeb-line);
    }
    app-rachat-detail-non-eligible {
      flex: 1;
    }
    .btn {
      margin-top: var(--qeb-2);
    }
    app-retirement-ways {
      margin-top: calc(-1 * var(--qeb-2));
    }
    @media (min-width: 600px) {
      .duo {
        grid-template-columns: 1fr 1fr;
      }
      section + section {
        padding: 0 0 0 var(--qeb-5);
        border-top: 0;
        border-inline-start: 1px solid var(--qeb-line);
      }
      .btn {
        align-self: start;
      }
      app-retirement-ways {
        grid-column: 2;
        margin-top: calc(-1 * var(--qeb-5));
        padding: var(--qeb-2) 0 0 var(--qeb-5);
        border-inline-start: 1px solid var(--qeb-line);
      }
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResumeEpargneComponent {
  readonly resume = input.required<ResumeEpargne>();
  /** The form of an early release shows below. */
  readonly isOpen = input(false);
  readonly pending = input(false);
  readonly dispo = output();
  readonly indispo = output();
}
