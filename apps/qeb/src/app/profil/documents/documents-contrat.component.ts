import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { ContratPer } from '@zuv/models';
import { GroupByPipe, OrderByPipe } from '../../shared/pipes/lists.pipe';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { DownloadComponent } from './download.component';
import { ProfilDocuments } from './profil-documents';

/** One contract's documents, by category. */
@Component({
  selector: 'app-documents-contrat',
  imports: [DownloadComponent, GroupByPipe, LoadedDirective, OrderByPipe, SharedModule],
  template: `
    <section class="card stack">
      <h2>
        <trad key="profil#documents.contrat" />
        {{ contrat().nomEntreprise }} {{ contrat().nomContrat }} ({{ contrat().numeroContrat }})
      </h2>
      <ng-container *appLoaded="documents; let documents; empty: 'profil#documents.aucun'">
        @for (group of documents | groupBy: 'categorie' | orderBy: 'key'; track group.key) {
          <h3>{{ group.key | codeText: 'profil#ui.page.profil.document.categorie.' }}</h3>
          @for (document of group.value; track document.idDocument) {
            <app-download [file]="document.download">
              <span class="sr"><trad key="profil#documents.telecharger" /></span>
              {{ document.type | codeText: 'profil#ui.page.profil.document.type.' : document.titre }}
            </app-download>
          }
        }
      </ng-container>
    </section>
  `,
  styleUrl: '../frame/section.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentsContratComponent {
  private readonly provider = inject(ProfilDocuments);

  readonly contrat = input.required<ContratPer>();

  protected readonly documents = rxResource({
    params: this.contrat,
    stream: ({ params: contrat }) => this.provider.getDocumentsContrat(contrat),
  });
}
