import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Observable } from 'rxjs';
import { IconComponent } from '../../shared/ui/icon/icon.component';
import { toldSubmission } from '../frame/told-submission';

/** A file to download, under the name that stands inside. It tells when that fails. */
@Component({
  selector: 'app-download',
  imports: [IconComponent],
  template: `
    <button type="button" class="file" [attr.aria-busy]="sending.pending()" (click)="sending.send(file())">
      <app-icon name="picture_as_pdf" />
      <span><ng-content /></span>
      @if (sending.pending()) {
        <i class="spin"></i>
      } @else {
        <app-icon class="i-s" name="download" />
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
    .spin {
      width: 20px;
      height: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DownloadComponent {
  /** Hands the file over, and emits then. */
  readonly file = input.required<() => Observable<unknown>>();

  protected readonly sending = toldSubmission('profil#documents.echec');
}
