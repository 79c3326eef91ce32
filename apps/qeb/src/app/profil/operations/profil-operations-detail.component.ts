/*
 * Finds one scheduled operation by the id and the type in its address, shows it, and offers to
 * delete it. The programme is taken from the list of its kind; if it isn't there, or once it is
 * deleted, the saver is told in a snack bar and sent away from the page. The deletion itself is
 * done by a dialog, whose result decides whether to leave.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map, take, tap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TypeOpProgramme } from '../../core/operation/operation.model';
import { DialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { ProfilOperations } from './profil-operations';
import { ProgrammeLinesComponent } from './programme-lines.component';
import type { ProgrammeSummary } from './programmes';
import { VersementDetailComponent } from './versement-detail.component';

/**
 * Loads the dialog's code on the first request for a deletion.
 */
const deletion = () => import('./delete-programme.component').then(m => m.DeleteProgrammeComponent);

/** One scheduled withdrawal, or else one scheduled payment. An address that names none leads to the list. */
@Component({
  selector: 'app-profil-operations-detail',
  imports: [
    LoadedDirective,
    ProfilPageComponent,
    ProgrammeLinesComponent,
    SharedModule,
    VersementDetailComponent,
  ],
  template: `
    <app-profil-page
      [pageTitle]="'profil#programme.titre.' + kind()"
      [backLink]="app.previousUrl ? '' : '/profil'"
    >
      <ng-container *appLoaded="programme; let programme; height: 400">
        @if (programme) {
          @if (kind() === 'retrait') {
            <app-programme-lines class="card" [programme]="programme" [isDetail]="true" />
          } @else {
            <app-versement-detail [programme]="programme" />
          }
          <div class="acts">
            <button
              type="button"
              class="btn"
              [appCloneurPerm]="['individuOperation.valider']"
              (click)="askForDeletion(programme)"
            >
              <app-icon class="i-s" name="delete" />
              <trad [key]="'profil#programme.supprimer.' + kind()" />
            </button>
          </div>
        }
      </ng-container>
    </app-profil-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilOperationsDetailComponent {
  protected readonly app = inject(APP_PROVIDER);
  private readonly provider = inject(ProfilOperations);
  private readonly screen = inject(DestroyRef);
  private readonly dialog = dialogOpener();

  readonly idOp = input.required<string>();
  /** From the query. */
  readonly type = input<string>();

  /**
   * Anything but a withdrawal counts as a payment, a missing type included. The list page falls
   * back the other way, so links to this page should carry the type.
   */
  protected readonly kind = computed(() =>
    this.type() === TypeOpProgramme.RETRAIT ? TypeOpProgramme.RETRAIT : TypeOpProgramme.VERSEMENT,
  );
  /**
   * A new id or type in the address starts the search again.
   */
  protected readonly programme = rxResource({
    params: () => ({ kind: this.kind(), id: this.idOp() }),
    // The list goes on following the store, so take(1) matters: after a deletion the programme
    // drops out of it, and a later emission would report it as not found. The id is compared
    // strictly, as a string. Null stands for no match and leads away from the page.
    stream: ({ params: { kind, id } }) =>
      this.provider.getOperationProgrammes(kind).pipe(
        take(1),
        map(all => all.find(({ idOperation }) => idOperation === id) ?? null),
        tap(found => found ?? this.leave('profil#programme.introuvable')),
      ),
  });

  protected askForDeletion(programme: ProgrammeSummary): void {
    const title = `profil#programme.question.${programme.type}`;
    // Object.assign adds the programme to the DialogModalConfig itself, so the dialog gets an
    // instance of that class and not a plain copy.
    const dialog = this.dialog.open<boolean>(
      deletion,
      Object.assign(new DialogModalConfig({ title }), { programme }),
    );
    dialog.closed.subscribe(
      isDeleted => isDeleted && this.leave(`profil#programme.supprime.${programme.type}`, true),
    );
    // Leaving the page closes the dialog too. It then closes without a value, so no navigation
    // follows.
    this.screen.onDestroy(() => dialog.close());
  }

  /**
   * After a deletion reached from the journal, it goes back there. In other cases it opens the
   * list of the same kind and replaces the current address, so that the back button doesn't return
   * to an operation that can't be shown.
   */
  private leave(message: string, isDeleted = false): void {
    this.app.showSnackBar({ message, opts: { duration: 5000 } });
    if (this.app.previousUrl?.startsWith('/journal') && isDeleted) return this.app.back();
    this.app.navigate(['/profil/operations'], { type: this.kind() }, { replaceUrl: true });
  }
}
