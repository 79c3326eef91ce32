import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { inFours } from '@zuv/utils';
import type { RachatSynthese } from '../../core/rachat/rachat.model';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { CodeTextPipe } from '../../shared/glossim/code-text.pipe';
import type { Message } from '../../shared/glossim/message';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';
import type { RecapLine } from '../../shared/journey/recap-lines.component';
import { FormatPipe } from '../../shared/pipes/format.pipe';
import { SharedModule } from '../../shared/shared.module';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { DeuxTempsComponent } from '../widgets/deux-temps.component';

/** What was recorded, and what the saver still has to send. */
@Component({
  selector: 'app-rachat-synthese',
  imports: [
    AmountTextPipe,
    DeuxTempsComponent,
    JourneyConfirmationComponent,
    NothingComponent,
    RouterLink,
    SharedModule,
  ],
  template: `
    <app-confirmation [heading]="heading()" [text]="text()" [lines]="lines()" [total]="total()">
      <app-deux-temps [net]="retentions()?.length === 0 ? record().netParAvoirs : undefined" />
      @for (id of record().idDemandesSansPieces; track id) {
        <div class="note note-warning">
          <app-icon name="alert" />
          <div>
            <p><trad key="rachat#synthese.pieces" [interpolation]="{ id }" /></p>
            <a class="go" routerLink="/upload" [queryParams]="{ reference: id }">
              <trad key="rachat#synthese.envoyer" />
              <app-icon class="i-s" name="arrow_simple_next" />
            </a>
          </div>
        </div>
      }
      @if (!retentions()) {
        <app-nothing kind="failed" title="rachat#synthese.retention_inconnue" (press)="demandes.reload()" />
      } @else if (retentions()?.length) {
        <div class="note note-warning">
          <app-icon name="warning-alert" />
          <div>
            @if (rachat.seuilRetention(); as seuil) {
              <p>
                <trad key="rachat#synthese.retention_seuil" [interpolation]="{ seuil: seuil | amountText }" />
              </p>
            }
            @for (id of retentions(); track id) {
              <p><trad key="rachat#synthese.retention" [interpolation]="{ id }" /></p>
              <a class="go" routerLink="/upload" [queryParams]="{ reference: id }">
                <trad key="rachat#synthese.envoyer" />
                <app-icon class="i-s" name="arrow_simple_next" />
              </a>
            }
          </div>
        </div>
      }
    </app-confirmation>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatSyntheseComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  private readonly format = inject(FormatPipe);
  private readonly codeText = inject(CodeTextPipe);

  readonly record = input.required<RachatSynthese>();

  protected readonly demandes = rxResource({ stream: () => this.rachat.loadDemandeService() });
  /** Available savings that are held until the saver has proved who he is. Undefined where that can't be told. */
  protected readonly retentions = computed(() => {
    const { referencesDS = [] } = this.record();
    if (this.demandes.error() && referencesDS.length) return undefined;
    return (this.demandes.hasValue() ? this.demandes.value() : [])
      .filter(({ type, referenceDS }) => type === 'RETENTION_DISPO' && referencesDS.includes(referenceDS))
      .map(({ id }) => id);
  });

  protected readonly heading = computed(() => {
    const { typeRetrait, nomMotifTag } = this.record();
    const isExceptionnel = nomMotifTag.startsWith('deblocage_exceptionnel_pelmor');
    return `rachat#synthese.titre_${isExceptionnel ? 'exceptionnel' : typeRetrait}`;
  });

  protected readonly text = computed((): Message => {
    const email = this.rachat.individu()?.individuProfilDto?.email;
    if (this.record().typeRetrait === 'programme') return 'rachat#synthese.suivi_programme';
    return email
      ? { key: 'rachat#synthese.email', interpolation: { email } }
      : 'ui.component.operation_ok.text';
  });

  protected readonly lines = computed((): RecapLine[] => {
    const { statut, references, typesAvoirs, idEntreprises, typeRetrait, frequence, dateProchEx, comptes } =
      this.record();
    const listed = (texts: string[]) => [...new Set(texts)].join(', ');
    const entreprises = idEntreprises.flatMap(
      id =>
        this.rachat.getEntreprisesAvecAvoirs().find(({ idEntreprise }) => idEntreprise === id)
          ?.nomEntreprise ?? [],
    );
    return [
      ...references.map((reference, index) => {
        const type = typesAvoirs?.[index];
        const value = type
          ? { key: `rachat#synthese.reference_${type}`, interpolation: { reference } }
          : reference;
        return { label: 'rachat#synthese.reference', value };
      }),
      {
        label: 'rachat#synthese.statut',
        value: listed(
          statut.map(code => this.codeText.transform(code, 'vuxo-core:operations#operation.statut.')),
        ),
      },
      { label: 'rachat#entreprise', value: listed(entreprises) },
      { label: 'rachat#synthese.compte', value: listed((comptes ?? []).map(inFours)) },
      { label: 'rachat#synthese.type', value: `ui.label.op_${typeRetrait}` },
      { label: 'ui.label.periodicite', value: frequence && `ui.label.frequence.${frequence.toLowerCase()}` },
      { label: 'rachat#synthese.prochain', value: this.format.transform(dateProchEx, 'date') },
    ].filter(({ value }) => value);
  });

  protected readonly total = computed(() => {
    const amount = this.record().montantNet;
    return typeof amount === 'number' ? { label: 'rachat#recap.net', amount } : undefined;
  });
}
