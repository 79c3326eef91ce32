import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { Individu, Salarie } from '@zuv/models';
import { type DemandesByKind, DemandeServiceEnum } from '../../core/demandes-service/demandes-service.model';
import { DemandeEnCoursComponent } from '../../shared/individu/demande-en-cours/demande-en-cours.component';
import { DonneesPersoComponent } from '../../shared/individu/donnees-perso/donnees-perso.component';
import { EtatCivilComponent } from '../../shared/individu/etat-civil/etat-civil.component';
import { SharedModule } from '../../shared/shared.module';
import type { Activations } from '../profil-provider.impl';
import { etatCivilRules, isOfacDue, mainEmployer } from './etat-civil-rules';

/** The saver's civil status and his declaration of US persons, each with its pending change. */
@Component({
  selector: 'app-profil-etat-civil',
  imports: [DemandeEnCoursComponent, DonneesPersoComponent, EtatCivilComponent, SharedModule],
  templateUrl: './profil-etat-civil.component.html',
  styleUrl: '../frame/section.scss',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilEtatCivilComponent {
  readonly individu = input.required<Individu>();
  readonly demandes = input.required<DemandesByKind>();
  readonly activations = input.required<Activations>();
  readonly salaries = input.required<readonly Salarie[]>();

  readonly modifierDonnees = output<DemandeServiceEnum>();
  readonly cancelDS = output<string>();

  protected readonly kinds = DemandeServiceEnum;
  protected readonly rules = computed(() =>
    etatCivilRules(this.individu(), this.activations().majNom, mainEmployer(this.salaries())?.statut),
  );
  protected readonly isOfacDue = computed(() => isOfacDue(this.individu(), this.activations()));
}
