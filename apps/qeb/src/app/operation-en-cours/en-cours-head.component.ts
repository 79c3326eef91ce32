import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SharedModule } from '../shared/shared.module';

/** The top of an operation's card: what it is, its amount, and the way to its detail. */
@Component({
  selector: 'app-en-cours-head',
  imports: [SharedModule],
  template: `
    <span class="mark"><app-icon [name]="icon()" /></span>
    <div>
      <h3><trad [key]="heading()" /></h3>
      @if (montant() | format: 'amount'; as montant) {
        <p class="small quiet">
          <trad key="journal#ui.page.journal.en_cours.montant" [interpolation]="{ montant }" />
        </p>
      }
      <ng-content />
    </div>
    <button type="button" class="btn" [attr.aria-busy]="isOpening()" (click)="detail.emit()">
      <trad key="journal#ui.page.journal.voir_detail" />
      @if (isOpening()) {
        <span class="spin"></span>
      }
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: flex-start;
      gap: var(--qeb-3);
      margin-bottom: var(--qeb-2);
    }
    div {
      flex: 999 1 11rem;
    }
    h3 {
      font: var(--mat-sys-title-medium);
    }
    .btn {
      flex: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnCoursHeadComponent {
  readonly icon = input.required<string>();
  readonly heading = input.required<string>();
  readonly montant = input<number | null>();
  readonly isOpening = input(false);

  readonly detail = output();
}
