import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  type OnInit,
  output,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { concat, defer, finalize, type Observable, throwIfEmpty, toArray } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { DemandeObj, DemandeState, isOver } from '../../core/demandes-service/demandes-service.model';
import { type Proof, PROOF_ERRORS, proofFailureText, Proofs, proofsOf } from '../../core/documents/proofs';
import { ErrorDemandesEnum, ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { OPERATIONS_PROVIDER } from '../../core/operation/operations/operations.provider';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { AttestationModelComponent } from '../../shared/forms/file-upload/attestation-model.component';
import { AttestationSimplifieeComponent } from '../../shared/forms/file-upload/attestation-simplifiee.component';
import { SendProofsButtonComponent } from '../../shared/forms/file-upload/send-proofs-button.component';
import {
  type EnvoiJustif,
  UploadListePieceComponent,
} from '../../shared/forms/file-upload/upload-liste-piece.component';
import { UploadProgressComponent } from '../../shared/forms/file-upload/upload-progress.component';
import { submission } from '../../shared/forms/submission';
import { AbandonComponent } from '../../shared/journey/abandon.component';
import { RetourSyntheseComponent } from '../../shared/journey/retour-synthese.component';
import { DocumentButtonComponent } from '../../shared/operation-detail/document-button.component';
import { SharedModule } from '../../shared/shared.module';
import { UploadCancelComponent } from '../cancel/upload-cancel.component';
import { UploadContentComponent } from '../content/upload-content.component';
import { UploadErrorCommentsComponent } from '../content/upload-error-comments.component';
import { attestationFor, kindOf, packsToSend, proofsOfActivites, wantsAllPieces } from '../packs';
import { type ActiviteUpload, type DemandeUpload, tagCorrespondance, TypeEnvoiEnum } from '../upload.model';
import { UPLOAD_PROVIDER } from '../upload.provider';

type Step = Observable<unknown>;

const BLOCKING_EVENT = 'upload';
/** The validity date is sent before its files have a batch. */
const NO_BATCH = '0';

/** One pending request, activity by activity, with the files that prove each. */
@Component({
  selector: 'app-upload-demande',
  imports: [
    AbandonComponent,
    AttestationModelComponent,
    AttestationSimplifieeComponent,
    DocumentButtonComponent,
    FailureNoteComponent,
    RetourSyntheseComponent,
    SendProofsButtonComponent,
    SharedModule,
    UploadCancelComponent,
    UploadContentComponent,
    UploadErrorCommentsComponent,
    UploadListePieceComponent,
    UploadProgressComponent,
  ],
  templateUrl: './upload-demande.component.html',
  styleUrl: './upload-demande.component.scss',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadDemandeComponent implements OnInit {
  protected readonly app = inject(APP_PROVIDER);
  private readonly upload = inject(UPLOAD_PROVIDER);
  private readonly operations = inject(OPERATIONS_PROVIDER);
  private readonly pieces = viewChildren(UploadListePieceComponent);
  private readonly successHeading = viewChild<ElementRef<HTMLElement>>('successHeading');

  readonly demande = input.required<DemandeUpload>();
  /** The request was treated or cancelled meanwhile, and waits for no documents. */
  readonly over = output();

  protected readonly typeEnvoiEnum = TypeEnvoiEnum;
  protected readonly typeEnvoi = signal(TypeEnvoiEnum.INTERNET);
  protected readonly uploadProgress = inject(Proofs).progress;
  protected readonly ds = computed(() => this.demande().ds);
  protected readonly isRachatCourrier = computed(() => wantsAllPieces(this.ds()));
  protected readonly isTreated = computed(() => new DemandeObj(this.ds()).state === DemandeState.BACK_OFFICE);
  protected readonly isSingle = computed(() => this.demande().activites.length === 1);

  /** A withdrawal whose attestation is a list of its own opens on the way that the saver had taken. */
  protected readonly showListDocument = linkedSignal(() =>
    this.demande().activites.some(
      one => attestationFor(one)?.isActivationAttestation && !one.activite.rachat?.flagAttestationSimplifiee,
    ),
  );
  protected readonly blocks = computed(() => {
    const { ds, activites } = this.demande();
    const packs = packsToSend(ds, activites, this.showListDocument());
    return activites.map((one, place) => ({
      ...one,
      ...attestationFor(one),
      kind: kindOf(one.activite),
      packs: packs[place] ?? [],
    }));
  });
  protected readonly allActivityValid = computed(
    () => this.pieces().length > 0 && this.pieces().every(list => list.valid()),
  );

  /** The places of the activities whose documents were sent. */
  protected readonly uploadSuccessTab = signal<readonly number[]>([]);
  protected readonly left = computed(() =>
    this.blocks().filter(({ packs }, place) => packs.length && !this.uploadSuccessTab().includes(place)),
  );

  protected readonly sending = submission(
    ...PROOF_ERRORS,
    ErrorIndividuEnum.DONNEES_FISCALES_ERROR,
    ErrorDemandesEnum.ATTACH_LOT_UP_ERROR,
  );
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    return failure ? proofFailureText(failure) || 'shared#ui.shared.proofs.failed' : '';
  });
  protected readonly download = submission();

  constructor() {
    effect(() => this.successHeading()?.nativeElement.focus());
  }

  ngOnInit(): void {
    const name = tagCorrespondance[this.blocks()[0]?.kind ?? ''];
    if (name) this.app.setTc_vars({ name, chapter1: 'justificatifs', level2: 2 });
  }

  protected toggleShowList(showList: boolean): void {
    this.sending.clear();
    this.showListDocument.set(showList);
  }

  protected openDocument(): void {
    const { id: idDs, idRu, codeProduit: fileName } = this.ds();
    this.download.send(() => this.operations.openDocument({ idDs, idRu, fileName }));
  }

  protected uploadPieceJustificatives(
    { dateValidite, pieces }: EnvoiJustif,
    one: ActiviteUpload,
    place: number,
  ): void {
    const idOi = attestationFor(one)?.isActivationAttestation && one.activite.rachat?.idOi;
    const steps = inSequence([
      ...this.dateSteps([dateValidite], [one]),
      ...(idOi ? [defer(() => this.upload.deletePjInDS(idOi, this.showListDocument()))] : []),
      this.filesStep(proofsOfActivites([one], pieces)),
    ]);
    this.send([place], this.withoutAlerts(steps));
  }

  protected uploadAttestationSimplifiee(
    files: readonly File[],
    { baseJuridique }: ActiviteUpload,
    place: number,
  ): void {
    if (baseJuridique) this.send([place], this.filesStep(proofsOf(baseJuridique, files)));
  }

  protected uploadAll(): void {
    const { activites } = this.demande();
    const lists = this.pieces().map(list => list.value());
    const steps = [
      ...this.dateSteps(
        lists.map(({ dateValidite }) => dateValidite),
        activites,
      ),
      this.filesStep(
        proofsOfActivites(
          activites,
          lists.flatMap(({ pieces }) => pieces),
        ),
      ),
    ];
    // An attestation has its own button.
    const places = this.blocks().flatMap((block, place) => (this.showsAttestation(block) ? [] : place));
    this.send(places, inSequence(steps));
  }

  protected showsAttestation(one: ActiviteUpload): boolean {
    const { isAttestationSimplifiee, isActivationAttestation } = attestationFor(one) ?? {};
    return !!isAttestationSimplifiee && !isActivationAttestation && !this.showListDocument();
  }

  private dateSteps(dates: readonly (string | null)[], activites: readonly ActiviteUpload[]): Step[] {
    const idPco =
      activites.find(({ activite }) => activite.fiscalIndividu)?.activite.fiscalIndividu?.idPco ?? '';
    return dates.flatMap(date =>
      date ? [defer(() => this.upload.updateDonneesFiscales(date, idPco, this.ds().id, NO_BATCH))] : [],
    );
  }

  private filesStep(proofs: readonly Proof[]): Step {
    return defer(() => this.upload.telechargerJustif(this.ds().id, proofs));
  }

  /** The alerts wait for the upload, however it ends: leaving the page ends it too. */
  private withoutAlerts(upload: Step): Step {
    return defer(() => {
      this.upload.adBlockingAlerteEvent(BLOCKING_EVENT);
      return upload.pipe(finalize(() => this.upload.removeBlockingAlerteEvent(BLOCKING_EVENT)));
    });
  }

  private send(places: readonly number[], upload: Step): void {
    this.sending.send(
      () => upload,
      () => this.uploadSuccessTab.update(sent => [...sent, ...places]),
      failure => isOver(failure) && this.over.emit(),
    );
  }
}

/** One after the other, with one answer at the end. A step that ends without its own has failed, and stops the rest. */
function inSequence(steps: readonly Step[]): Step {
  return concat(...steps.map(step => step.pipe(throwIfEmpty()))).pipe(toArray());
}
