import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Abonnement, type AbonnementDto, STATUT_ABONNE, STATUT_DESABONNE } from '@zuv/models';
import { map } from 'rxjs';
import { SwitchComponent } from '../../shared/forms/switch.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { Session } from '../../core/security/session';
import { SIMULATEUR_PROVIDER } from '../../core/simulateur-retraite/simulateur.provider';
import { toldSubmission } from '../frame/told-submission';

/** The subscription to the simulator's second level. It can only be ended here. */
@Component({
  selector: 'app-abonnement',
  imports: [LoadedDirective, SharedModule, SwitchComponent],
  template: `
    <ng-container *appLoaded="abonnement; let held; height: 56">
      <app-switch
        label="profil#abonnement.libelle"
        [checked]="sending.pending() || held?.libelleStatut === statutAbonne"
        [disabled]="!mayEnd || sending.pending() || !isToEnd(held)"
        (flip)="updateAbonnement(held!)"
      />
      @if (held?.dateFinPeriode | format: 'date' : 'fullDate'; as date) {
        <p class="small quiet"><trad key="profil#abonnement.fin" [interpolation]="{ date }" /></p>
      }
    </ng-container>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AbonnementComponent {
  private readonly provider = inject(SIMULATEUR_PROVIDER);

  protected readonly statutAbonne = STATUT_ABONNE;
  protected readonly mayEnd = inject(Session).permissions.includes('individuOperation.valider');
  protected readonly abonnement = rxResource({
    stream: () => this.provider.getAbonnementNiv2().pipe(map(held => held ?? null)),
  });
  protected readonly sending = toldSubmission();

  /** In whatever status but ended; one that never was has none. */
  protected isToEnd(held: AbonnementDto | null): boolean {
    return !!held?.libelleStatut && held.libelleStatut !== STATUT_DESABONNE;
  }

  protected updateAbonnement(held: AbonnementDto): void {
    this.sending.send(
      () =>
        this.provider.updateAbonnement({
          produitAbonnement: Abonnement.NIVEAU_2,
          valeur: true,
          statut: STATUT_DESABONNE,
        }),
      () => this.abonnement.set({ ...held, libelleStatut: STATUT_DESABONNE }),
    );
  }
}
