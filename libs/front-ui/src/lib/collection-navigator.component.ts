import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';

/** Steps through the pages of a list. The host loads the page that it is asked for. */
@Component({
  selector: 'ui-collection-navigator',
  template: `
    <button
      type="button"
      class="btn btn-icon"
      [attr.aria-label]="glossim.translateKey('ui.button.precedent')"
      [disabled]="currentPage() <= firstPage()"
      (click)="doBack()"
    >
      <i class="i" [style.--icon]="'url(' + pathIcon() + 'arrow-back-circle-outline.svg)'"></i>
    </button>
    <button
      type="button"
      class="btn btn-icon"
      [attr.aria-label]="glossim.translateKey('ui.button.suivant')"
      [disabled]="offset() + count() >= maxRange()"
      (click)="doNext()"
    >
      <i class="i" [style.--icon]="'url(' + pathIcon() + 'arrow-forward-circle-outline.svg)'"></i>
    </button>
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CollectionNavigatorComponent {
  protected readonly glossim = inject(GLOSSIM_PROVIDER);

  readonly currentPage = input.required<number>();
  readonly firstPage = input(1);
  /** Index of the first item shown. */
  readonly offset = input.required<number>();
  /** Items on a page. */
  readonly count = input.required<number>();
  /** Items altogether. */
  readonly maxRange = input.required<number>();
  /** Address of the folder with the icons, ending with a slash. */
  readonly pathIcon = input.required<string>();

  /** The page that is wanted. */
  readonly previous = output<number>();
  readonly next = output<number>();

  protected doBack(): void {
    this.previous.emit(this.currentPage() - 1);
  }

  protected doNext(): void {
    this.next.emit(this.currentPage() + 1);
  }
}
