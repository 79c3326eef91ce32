import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { Salarie } from '@zuv/models';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { DownloadComponent } from './download.component';
import { ProfilDocuments } from './profil-documents';

/** One company's price lists. */
@Component({
  selector: 'app-tarifs-entreprise',
  imports: [DownloadComponent, LoadedDirective],
  template: `
    <section class="card stack">
      <h2>{{ salarie().libelleEntreprise }}</h2>
      <ng-container *appLoaded="documents; let documents; empty: 'profil#documents.aucun'; height: 56">
        @for (document of documents; track document.idDocument) {
          <app-download [file]="document.download">{{ document.titre }}</app-download>
        }
      </ng-container>
    </section>
  `,
  styleUrl: '../frame/section.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TarifsEntrepriseComponent {
  private readonly provider = inject(ProfilDocuments);

  readonly salarie = input.required<Salarie>();

  protected readonly documents = rxResource({
    params: () => this.salarie().idEntreprise,
    stream: ({ params: idEnt }) => this.provider.getDocumentsTarification(idEnt),
  });
}
