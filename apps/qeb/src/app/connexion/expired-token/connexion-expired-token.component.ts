import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { SharedModule } from '../../shared/shared.module';
import { ConnexionPageComponent } from '../frame/connexion-page.component';

/** Says that a link serves no more, and leads back to the sign-in. */
@Component({
  selector: 'app-connexion-expired-token',
  imports: [ConnexionPageComponent, RouterLink, SharedModule],
  template: `
    <app-connexion-page [templateRef]="page" />
    <ng-template #page>
      <h1><trad key="ui.popin.token.expired.title" /></h1>
      <p class="quiet"><trad key="ui.popin.token.expired.content" /></p>
      <a class="btn btn-main btn-wide" routerLink="/connexion">
        <trad key="connexion#connexion.go-back-connection" />
        <app-icon name="arrow_simple_next" class="i-s" />
      </a>
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionExpiredTokenComponent {}
