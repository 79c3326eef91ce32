import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { FunctionPipe } from '../../shared/pipes/values.pipe';
import { SharedModule } from '../../shared/shared.module';
import { CartesContributionsComponent } from '../cartes/cartes-contributions.component';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';
import type { ContributionsAnnee } from '../dashboard-provider.impl';

interface Tile {
  /** Name of the icon. */
  image: string;
  text: string;
  montant?: number | null;
  /** A sentence stands in place of the amount. */
  isCalcule?: boolean;
  texte?: string;
  lien?: string;
}

const COTISATIONS = 'dashboard#dashboard.subtitle.cotisations';

/** What came in since January. */
@Component({
  selector: 'app-contributions',
  imports: [CartesContributionsComponent, FunctionPipe, NothingComponent, SharedModule],
  templateUrl: './contributions.component.html',
  styleUrl: './contributions.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContributionsComponent {
  private readonly dashboard = inject(DASHBOARD_PROVIDER);

  protected readonly contributions = rxResource({ stream: () => this.dashboard.getContributions() });
  protected readonly tiles = computed(() =>
    this.contributions.hasValue() ? this.tilesOf(this.contributions.value()) : [],
  );

  protected readonly hasCotisations = computed(() => this.tiles().some(({ text }) => text === COTISATIONS));

  /** "1er" is written with its ending raised. */
  protected raiseOrdinal(text: string): string {
    return text.replace(/(?<=\b1)er\b/, '<sup>er</sup>');
  }

  /** A figure that isn't known has no tile. */
  private tilesOf(annee: ContributionsAnnee): Tile[] {
    if (!annee.displayContributions) return [];
    const { abdLink, texte, isModeAbondementEntCalc: isCalcule } = annee;
    const tiles: Tile[] = [
      {
        image: 'gift_grey',
        text: 'dashboard#dashboard.subtitle.abondement.percu',
        montant: annee.abdPercu,
        isCalcule,
        ...(abdLink && { texte, lien: abdLink }),
      },
      {
        image: 'piggybank_grey',
        text: 'dashboard#dashboard.subtitle.montant.epargne',
        montant: annee.montantEpargne,
      },
      {
        image: 'primes_percues',
        text: 'dashboard#dashboard.subtitle.montant.percu',
        montant: annee.montantPercu,
      },
      {
        image: 'picto-money',
        text: COTISATIONS,
        montant: annee.cotisationVerse,
      },
    ];
    return tiles.filter(({ montant, isCalcule }) => isCalcule || typeof montant === 'number');
  }
}
