import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { Salarie } from '@zuv/models';
import type { DemandeObj } from '../../core/demandes-service/demandes-service.model';
import { DemandeEnCoursComponent } from '../../shared/individu/demande-en-cours/demande-en-cours.component';
import { RetirementWaysComponent } from '../../shared/dispositifs/retirement-ways.component';
import { SharedModule } from '../../shared/shared.module';
import { mainEmployer } from '../etat-civil/etat-civil-rules';

/** Where the saver works and has worked, and the date at which he retired. */
@Component({
  selector: 'app-profil-entreprises',
  imports: [DemandeEnCoursComponent, NgTemplateOutlet, RetirementWaysComponent, SharedModule],
  templateUrl: './profil-entreprises.component.html',
  styleUrl: '../frame/section.scss',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilEntreprisesComponent {
  readonly salarieDto = input.required<readonly Salarie[]>();
  readonly dsRetraite = input<DemandeObj>();
  readonly activationPerco = input(false);
  readonly flagRetraiteJustifiee = input(false);
  /** Retirement frees something that he owns. */
  readonly hasFreedPlans = input(false);

  readonly launchMajRetraite = output();
  readonly cancelDS = output<string>();

  protected readonly entreprisePrincipale = computed(() => mainEmployer(this.salarieDto()));
  protected readonly autreEntreprise = computed(() =>
    this.salarieDto().filter(salarie => salarie !== this.entreprisePrincipale()),
  );

  protected sousStatutOf({ sousStatut }: Salarie): string | null | undefined {
    return sousStatut === 'COMMUN' ? null : sousStatut;
  }
}
