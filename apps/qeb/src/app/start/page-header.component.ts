import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, shareReplay } from 'rxjs';
import { APP_PROVIDER } from '../core/app/app.provider';
import { NavbarComponent } from '../shared/frame/navbar/navbar.component';
import { KeptPlace } from './kept-place';
import { shownPage } from './shown-page';

/** The header of whoever is signed in, unless the page does without: create it with the session only. */
@Component({
  selector: 'app-page-header',
  imports: [NavbarComponent],
  providers: [KeptPlace],
  template: `
    @if (page().displayNavbar !== false) {
      <app-navbar
        [isMono83$]="isMono83$"
        [consultRoboAdvisor$]="consultRoboAdvisor$"
        [applyRoboAdvisor$]="applyRoboAdvisor$"
        [canDisplayActButton$]="canDisplayActButton$"
        [activationRente$]="activationRente$"
        [activationSimulateur$]="activationSimulateur$"
        [activationDemandeTransfert$]="activationDemandeTransfert$"
        [estIndividuPer]="estIndividuPer()"
      />
    }
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageHeaderComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly individu$ = this.app.getIndividu().pipe(shareReplay({ bufferSize: 1, refCount: true }));

  protected readonly page = toSignal(shownPage(), { requireSync: true });
  protected readonly canDisplayActButton$ = toObservable(this.page).pipe(
    map(({ displayAct }) => displayAct !== false),
  );

  protected readonly isMono83$ = this.app.isMono83();
  protected readonly estIndividuPer = toSignal(this.app.estIndividuPer());
  /** A company of the saver's runs the managed allocation for him, or would. */
  protected readonly consultRoboAdvisor$ = this.individu$.pipe(map(({ idEntWexIl }) => !!idEntWexIl));
  protected readonly applyRoboAdvisor$ = this.individu$.pipe(map(({ idEntWexIlAcces }) => !!idEntWexIlAcces));
  protected readonly activationRente$ = this.app.getActivationRentePer();
  protected readonly activationSimulateur$ = this.app.getActivationSimulator();
  protected readonly activationDemandeTransfert$ = this.app.getActivationDemandeTransfertPer();

  constructor() {
    inject(KeptPlace);
    // The password page tells the analytics too, but a reload and a single sign-on don't come through it.
    this.app.setTagCloneurInfo(this.app.agentCloneur);
  }
}
