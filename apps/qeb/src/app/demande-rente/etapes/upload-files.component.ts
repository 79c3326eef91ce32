import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { PackPieces } from '@zuv/models';
import { isUnanswered } from '@zuv/services';
import { map, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import {
  type ChosenFiles,
  PROOF_ERRORS,
  proofFailureText,
  Proofs,
  proofsOfPacks,
} from '../../core/documents/proofs';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { FileUploadComponent } from '../../shared/forms/file-upload/file-upload.component';
import { PackSeparatorComponent } from '../../shared/forms/file-upload/pack-separator.component';
import { UploadProgressComponent } from '../../shared/forms/file-upload/upload-progress.component';
import { submission } from '../../shared/forms/submission';
import { AbandonComponent } from '../../shared/journey/abandon.component';
import { Journey } from '../../shared/journey/journey';
import { type RecapLine, RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { periodiciteText } from '../choix-rente/periodicites';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';
import type { DemandeEnregistree } from './confirmation.component';

const ouiNon = (answer: boolean) => (answer ? 'demande-rente#oui' : 'demande-rente#non');

/** Sends the request, with the documents that the saver has at hand. */
@Component({
  selector: 'app-upload-files',
  imports: [
    AbandonComponent,
    FailureNoteComponent,
    FileUploadComponent,
    LoadedDirective,
    PackSeparatorComponent,
    ReactiveFormsModule,
    RecapLinesComponent,
    SharedModule,
    StepComponent,
    UploadProgressComponent,
  ],
  template: `
    <app-step
      question="demande-rente#envoi.question"
      [label]="documents.hasValue() ? 'demande-rente#envoi.bouton' : null"
      [permissions]="['individuOperation.valider']"
      [blocked]="blocked"
      [pending]="sending.pending()"
      (next)="onSendData()"
    >
      <section *appLoaded="documents; let documents; height: 360" class="card spaced">
        @for (slot of documents.slots; track slot.pack.id) {
          @if (!$first) {
            <app-pack-separator />
          }
          <app-file-upload
            [formControl]="slot.control"
            [pack]="slot.pack"
            [isCloneur]="isCloneur"
            [pending]="sending.pending()"
            (hasErrors)="toggleDisable(slot.pack.id, $event)"
          />
        }
        @if (sending.pending() && proofs.progress(); as progress) {
          <app-upload-progress [progress]="progress" />
        } @else {
          <p class="note">
            <app-icon name="info" />
            <trad key="demande-rente#envoi.plus_tard" />
          </p>
        }
      </section>
      <section class="card">
        <h3><trad key="demande-rente#envoi.recap" /></h3>
        <app-recap [lines]="answers" />
      </section>
      <div #end class="stack">
        <app-failure-note [text]="failure()" />
        <app-abandon label="demande-rente#annuler" />
      </div>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadFilesComponent {
  private readonly rente = inject(DEMANDERENTE_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly end = viewChild.required<ElementRef<HTMLElement>>('end');
  protected readonly proofs = inject(Proofs);
  protected readonly isCloneur = inject(APP_PROVIDER).agentCloneur;

  /** The basis comes once, so the chosen files stay. */
  protected readonly documents = rxResource({
    stream: () =>
      this.rente.getReferentielByCodeSousMotif(this.rente.codeSSMotif!).pipe(
        map(basis => ({
          basis,
          slots: basis.listePacks.map(pack => ({ pack, control: this.fileControl(pack) })),
        })),
      ),
  });
  protected readonly answers = this.recap();

  /** By pack: whether it holds a refused file. */
  private readonly errors = signal<Record<string, boolean>>({});
  protected readonly blocked = computed(
    () => Object.values(this.errors()).includes(true) && 'demande-rente#envoi.refuse',
  );

  // A failure without a record of its own takes the first name, and is the request's.
  protected readonly sending = submission('DemandeRenteError', ...PROOF_ERRORS);
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    if (failure?.status === 409) return 'demande-rente#demande_rente.main_page.intro.demande_already_done';
    if (!failure) return '';
    return (
      proofFailureText(failure) ||
      (isUnanswered(failure) ? 'shared#sending.unanswered.text' : 'demande-rente#envoi.echec')
    );
  });

  protected toggleDisable(pack: string, hasErrors: boolean): void {
    this.errors.update(errors => ({ ...errors, [pack]: hasErrors }));
  }

  protected onSendData(): void {
    const { basis, slots } = this.documents.value()!;
    const files = proofsOfPacks(
      basis,
      slots.map(({ pack, control }) => ({ pack, file: control.value })),
    );
    this.sending.send(
      () => this.proofs.send(files).pipe(switchMap(batch => this.rente.disptachDemandeRenteRequest(batch))),
      ({ referenceOp }) =>
        this.journey.finish({
          referenceOp,
          answers: this.answers,
          isComplete: slots.every(({ control }) => control.value?.length),
        } satisfies DemandeEnregistree),
      // On a phone the button is in view from anywhere on this long page; the message is not.
      () => this.end().nativeElement.scrollIntoView({ block: 'center' }),
    );
  }

  private fileControl({ id }: PackPieces): FormControl<ChosenFiles> {
    const control = new FormControl(this.rente.files.get(id));
    control.valueChanges.subscribe(files => this.rente.files.set(id, files));
    return control;
  }

  private recap(): RecapLine[] {
    const { flagResFisc, flagAdherentCfe, flagReversion, periodicite, commentaire } = this.rente.bodyParam();
    const rhythm = this.rente.lovPeriodicite()?.find(({ nom }) => nom === periodicite);
    return [
      { label: 'demande-rente#infos.numero_contrat', value: this.rente.contrat()?.numeroContrat },
      { label: 'demande-rente#envoi.residence', value: ouiNon(flagResFisc!) },
      { label: 'demande-rente#envoi.cfe', value: ouiNon(flagAdherentCfe) },
      { label: 'demande-rente#envoi.reversion', value: ouiNon(flagReversion) },
      ...(rhythm ? [{ label: 'demande-rente#choix.periodicite', value: periodiciteText()(rhythm) }] : []),
      ...(commentaire
        ? [
            {
              label: 'demande-rente#envoi.commentaire',
              value: { key: 'demande-rente#envoi.citation', interpolation: { commentaire } },
            },
          ]
        : []),
    ];
  }
}
