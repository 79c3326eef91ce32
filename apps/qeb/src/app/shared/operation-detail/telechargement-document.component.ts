import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { type DemandeService, ProduitDemande } from '@zuv/models';
import { OPERATIONS_PROVIDER } from '../../core/operation/operations/operations.provider';
import { SharedModule } from '../shared.module';
import { DocumentButtonComponent } from './document-button.component';
import { downloads } from './downloads';

/** The form that goes with a service request. Nothing shows while the request is unknown. */
@Component({
  selector: 'app-telechargement-document',
  imports: [DocumentButtonComponent, SharedModule],
  template: `
    @if (ds(); as ds) {
      <glossim ns="journal" [templateRef]="content" />
      <ng-template #content>
        <app-document-button
          [label]="flagDsCheque() ? 'journal#ui.page.journal.op.bv' : 'journal#ui.page.journal.op.bec'"
          [intro]="intro()"
          (press)="downloadDoc(ds)"
        />
      </ng-template>
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TelechargementDocumentComponent {
  private readonly operations = inject(OPERATIONS_PROVIDER);
  private readonly download = downloads();

  readonly idDs = input.required<string>();
  /** The form goes with a payment. */
  readonly flagDsCheque = input(false);
  /** Key of a sentence that shows with the button. */
  readonly intro = input<string>();

  private readonly demande = rxResource({
    params: this.idDs,
    stream: ({ params }) => this.operations.getDemandeService(params),
  });
  protected readonly ds = computed(() => {
    const ds = this.demande.hasValue() ? this.demande.value() : undefined;
    return ds?.codeProduit === ProduitDemande.OFAC ? undefined : ds;
  });

  protected downloadDoc({ id, idRu, codeProduit }: DemandeService): void {
    this.download(this.operations.openDocument({ idDs: id, idRu, fileName: codeProduit }));
  }
}
