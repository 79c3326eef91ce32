import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '../../../environments/environment';
import type { AppStore } from '../../../environments/environment.model';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { DialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { GlossimComponent } from '../../shared/glossim/glossim.component';

/** Nothing in it closes it: its data, an `AppStore`, leads out of the application. */
@Component({
  selector: 'app-obsolete-version-modal',
  imports: [DialogModalComponent, GlossimComponent],
  template: `
    <glossim ns="connexion" [templateRef]="content" />
    <ng-template #content>
      <zuv-dialog>
        @if (store.updateImgSrc) {
          <a footer [href]="store.updateLink">
            <img [src]="badge" [alt]="'logo ' + store.updateImgSrc" />
          </a>
        }
      </zuv-dialog>
    </ng-template>
  `,
  styles: `
    a {
      display: inline-block;
      margin-top: 28px;
    }
    img {
      height: 56px;
    }
  `,
  viewProviders: [
    {
      provide: DIALOG_DATA,
      useFactory: () =>
        new DialogModalConfig({
          title: 'connexion#connexion.obsoleteVersionTitle',
          msg: 'connexion#connexion.obsoleteVersionBody',
          closable: false,
        }),
    },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ObsoleteVersionModalComponent {
  protected readonly store = inject<AppStore>(DIALOG_DATA, { skipSelf: true });
  protected readonly badge = `${environment.path.image}avail_${this.store.updateImgSrc}.png`;
}
