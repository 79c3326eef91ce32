import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import type { UploadData } from '../upload.model';
import { UploadDemandeComponent } from './upload-demande.component';

/** The page of the request that the address names, or why there is none. */
@Component({
  selector: 'app-upload',
  imports: [NothingComponent, RouterLink, SharedModule, SubnavComponent, UploadDemandeComponent],
  template: `
    <glossim ns="upload,shared,vuxo-core:base-juridique" [templateRef]="page" />
    <ng-template #page>
      <main class="page column view stack">
        <app-subnav [navInfo]="{ text: { key: 'ui.page.pagetitle.docrequ' } }" />
        <!-- Another request starts without the files and the outcome of this one. -->
        @for (demande of demandes(); track demande.ds.id) {
          <app-upload-demande [demande]="demande" (over)="reopen()" />
        } @empty {
          @if (data() === 'unknown') {
            <app-nothing class="card" kind="empty" title="upload#inconnue.titre" text="upload#inconnue.texte">
              <a class="btn" routerLink="/dashboard"><trad key="ui.button.back_dashboard" /></a>
            </app-nothing>
          } @else {
            <app-nothing class="card" kind="failed" (press)="reopen()" />
          }
        }
      </main>
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadComponent {
  private readonly router = inject(Router);

  readonly data = input.required<UploadData>();

  protected readonly demandes = computed(() => [this.data()].filter(data => typeof data !== 'string'));

  protected reopen(): void {
    void this.router.navigateByUrl(this.router.url, { replaceUrl: true });
  }
}
