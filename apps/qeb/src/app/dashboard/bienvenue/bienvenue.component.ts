/*
 * Greets the saver by first name. The logo and the line about the last visit are each left out
 * when their value is missing, so a saver without an earlier visit sees the greeting alone.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Individu } from '@zuv/models';
import { SharedModule } from '../../shared/shared.module';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** Greets the saver, tells when he came last, and shows the logo of his company. */
@Component({
  selector: 'app-bienvenue',
  imports: [SharedModule],
  template: `
    <h1><trad key="dashboard#dashboard.bonjour" [interpolation]="{ prenom: individu().prenom }" /></h1>
    @if (logo(); as logo) {
      <img [src]="logo" [alt]="individu().nomEntreprise ?? ''" />
    }
    @if (individu().individuUserDto?.dtAvantDerConnexionUtilisateur; as visite) {
      <p class="quiet small">
        <trad
          key="dashboard#dashboard.derniere_visite"
          [interpolation]="{
            date: visite | format: 'date' : 'shortDate',
            heure: visite | format: 'date' : 'shortTime',
          }"
        />
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr auto;
      column-gap: 16px;
    }
    img {
      max-width: 140px;
      height: 32px;
      object-fit: contain;
      object-position: right;
    }
    p {
      grid-column: 1 / -1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BienvenueComponent {
  /**
   * The template reads `prenom` without a guard, so the parent must render this component only
   * once the saver is loaded.
   */
  readonly individu = input.required<Individu>();

  /**
   * Undefined until the provider emits, so no image with an empty source is drawn meanwhile.
   */
  protected readonly logo = toSignal(inject(DASHBOARD_PROVIDER).getLogoEntreprise());
}
