import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { DocumentsContratComponent } from './documents-contrat.component';
import { ProfilDocuments } from './profil-documents';

/** The documents of each of the saver's retirement contracts. */
@Component({
  selector: 'app-documents-per',
  imports: [DocumentsContratComponent, LoadedDirective, ProfilPageComponent],
  template: `
    <app-profil-page>
      <ng-container *appLoaded="contrats; let contrats; empty: 'profil#documents.aucun_contrat'; height: 240">
        @for (contrat of contrats; track contrat.idContrat) {
          <app-documents-contrat [contrat]="contrat" />
        }
      </ng-container>
    </app-profil-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class DocumentsPerComponent {
  private readonly provider = inject(ProfilDocuments);

  protected readonly contrats = rxResource({ stream: () => this.provider.getContratsPer() });
}
