import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '../../../environments/environment';
import { DialogModalComponent } from '../../shared/dialog/dialog-modal.component';
import { GlossimComponent } from '../../shared/glossim/glossim.component';

export interface UpdateLink {
  updateLink: string;
  /** The store's badge is the file "avail_<updateImgSrc>.png" in the image folder; without it there is no link. */
  updateImgSrc: string;
}

/** Nothing in it closes it: its data leads out of the application. */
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
  protected readonly store = inject<UpdateLink>(DIALOG_DATA);
  protected readonly badge = `${environment.path.image}avail_${this.store.updateImgSrc}.png`;
}
