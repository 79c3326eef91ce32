import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { Individu } from '@zuv/models';
import { map } from 'rxjs';
import { DonneesFiscalesProvider } from '../../core/individu/donnees-fiscales/donnees-fiscales.provider';
import { getAmountVVDF } from '../../core/individu/donnees-fiscales/montants-fiscaux';
import { ExternalContentDirective } from '../../shared/directives/external-content.directive';
import { lastYear } from '../../shared/donnees-fiscales-impots/annee-fiscale.component';
import { DonneesFiscalesCommunesComponent } from '../../shared/donnees-fiscales-impots/donnees-fiscales-communes.component';
import { DonneesFiscalesImpotsComponent } from '../../shared/donnees-fiscales-impots/donnees-fiscales-impots.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { DownloadComponent } from '../documents/download.component';
import { ProfilDocuments } from '../documents/profil-documents';

/** The figures of past years, last year's tax documents, and the deductible payments of this one. */
@Component({
  selector: 'app-profil-donnees-fiscales-impot',
  imports: [
    DonneesFiscalesCommunesComponent,
    DonneesFiscalesImpotsComponent,
    DownloadComponent,
    ExternalContentDirective,
    LoadedDirective,
    SharedModule,
  ],
  templateUrl: './profil-donnees-fiscales-impot.component.html',
  styleUrl: '../frame/section.scss',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilDonneesFiscalesImpotComponent {
  private readonly provider = inject(DonneesFiscalesProvider);
  private readonly archives = inject(ProfilDocuments);

  readonly individu = input.required<Individu>();
  /** The back end gives the figures; else they are added up from the operations. */
  readonly donneesFiscalesCommunes = input.required<boolean>();

  /** Names of the pages on the taxes of what he holds. */
  protected readonly plans = computed(() => [
    ...(this.individu().estIndividuZUV ? ['fiscalite_es'] : []),
    ...(this.individu().estIndividuPER ? ['fiscalite_per'] : []),
  ]);
  protected readonly annee = lastYear();
  protected readonly documents = rxResource({ stream: () => this.archives.getDocumentsFiscaux(this.annee) });
  protected readonly amountCurrentVVDF = rxResource({
    stream: () => this.provider.getOperationsVVDF(this.annee + 1).pipe(map(getAmountVVDF)),
  });
}
