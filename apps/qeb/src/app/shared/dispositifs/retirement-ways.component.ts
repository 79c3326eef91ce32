import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { catchError, of } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { Retraite } from '../../core/individu/retraite';
import { SharedModule } from '../shared.module';

/** How to get what is blocked until retirement: a plan's once that is declared, a contract's as an annuity. */
@Component({
  selector: 'app-retirement-ways',
  imports: [RouterLink, SharedModule],
  template: `
    <glossim ns="shared" [templateRef]="ways" />
    <ng-template #ways>
      <div>
        @if (canDeclare()) {
          <a class="go" routerLink="/profil/entreprises">
            <trad key="shared#retraite.declarer" />
            <app-icon class="i-s" name="arrow_simple_next" />
          </a>
        }
        @if (hasRente()) {
          <a class="go" routerLink="/demande-rente">
            <trad key="shared#retraite.rente" />
            <app-icon class="i-s" name="arrow_simple_next" />
          </a>
        }
      </div>
    </ng-template>
  `,
  styles: 'div { display: flex; flex-wrap: wrap; column-gap: var(--qeb-5); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RetirementWaysComponent {
  protected readonly canDeclare = toSignal(
    inject(Retraite)
      .canDeclare()
      .pipe(catchError(() => of(false))),
  );
  protected readonly hasRente = toSignal(inject(APP_PROVIDER).getActivationRentePer());
}
