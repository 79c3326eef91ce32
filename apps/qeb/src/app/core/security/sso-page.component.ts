import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { SingleSignOn } from './single-sign-on';

/** Where another site hands a saver over, with a token in the address. */
@Component({
  selector: 'app-sso-page',
  template: `
    <div class="busy" role="status">
      <i class="spin"></i>
      <span class="sr">{{ text }}</span>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SsoPageComponent {
  protected readonly text = inject(GLOSSIM_PROVIDER).translateKey('ui.page.sso.pending');

  constructor() {
    const { queryParamMap } = inject(ActivatedRoute).snapshot;
    const authToken = queryParamMap.get('authToken') ?? '';
    const loginClone = queryParamMap.get('loginClone');
    void inject(SingleSignOn).signIn(
      { authToken, ...(loginClone && { loginClone }) },
      queryParamMap.get('callbackUrl'),
    );
  }
}
