import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '../../../environments/environment';
import type { AppStore } from '../../../environments/environment.model';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { GlossimComponent } from '../../shared/glossim/glossim.component';

/** Nothing in it closes it: its data, an `AppStore`, leads out of the application. */
@Component({
  selector: 'app-obsolete-version-modal',
  imports: [DialogModalComponent, GlossimComponent],
  template: `
    <glossim ns="connexion" [templateRef]="content" />
    <ng-template #content>
      <zuv-dialog
        [config]="{
          title: 'connexion#connexion.obsoleteVersionTitle',
          msg: 'connexion#connexion.obsoleteVersionBody',
          closable: false,
        }"
      >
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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ObsoleteVersionModalComponent {
  protected readonly store = inject<AppStore>(DIALOG_DATA);
  protected readonly badge = `${environment.path.image}avail_${this.store.updateImgSrc}.png`;
}
