/*
 * Lists the scheduled operations of one kind, chosen by the type in the address. That kind drives
 * the request, the page title and the query of each link, so the detail page looks in the same
 * list. An empty list has its own message for each kind.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TypeOpProgramme } from '../../core/operation/operation.model';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { ProfilOperations } from './profil-operations';
import { ProgrammeLinesComponent } from './programme-lines.component';

/** The saver's scheduled payments, or else his scheduled withdrawals. */
@Component({
  selector: 'app-profil-operations-list',
  imports: [LoadedDirective, ProfilPageComponent, ProgrammeLinesComponent, RouterLink, SharedModule],
  template: `
    @let none = isVersement() ? 'operations_programmes' : 'retraits_programmes';
    <app-profil-page [pageTitle]="'profil#ui.page.profil.main_page.' + kind() + 's_programmes'">
      <ng-container
        *appLoaded="
          operations;
          let all;
          empty: 'profil#ui.page.profil.' + none + '.no_operation';
          height: 320
        "
      >
        @if (!isVersement()) {
          <p class="quiet"><trad key="profil#programme.intro_retraits" /></p>
        }
        @for (programme of all; track programme.idOperation) {
          <article class="card">
            <app-programme-lines [programme]="programme" />
            <a class="go" [routerLink]="programme.idOperation" [queryParams]="{ type: kind() }">
              <trad key="profil#programme.detail" />
              <app-icon class="i-s" name="arrow_simple_next" />
            </a>
          </article>
        }
      </ng-container>
    </app-profil-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilOperationsListComponent {
  private readonly provider = inject(ProfilOperations);

  /** From the query. */
  readonly type = input<string>();

  /**
   * Only an exact match gives payments; a missing or unknown type gives withdrawals.
   */
  protected readonly isVersement = computed(() => this.type() === TypeOpProgramme.VERSEMENT);
  /**
   * Brings any address down to one of the two kinds. It also forms part of the title key:
   * 'retrait' gives 'retraits_programmes'.
   */
  protected readonly kind = computed(() =>
    this.isVersement() ? TypeOpProgramme.VERSEMENT : TypeOpProgramme.RETRAIT,
  );
  /**
   * The signal itself serves as params, so a change of type on the same page loads the other list.
   * Two unknown types in a row give the same kind and no new request.
   */
  protected readonly operations = rxResource({
    params: this.kind,
    stream: ({ params: kind }) => this.provider.getOperationProgrammes(kind),
  });
}
