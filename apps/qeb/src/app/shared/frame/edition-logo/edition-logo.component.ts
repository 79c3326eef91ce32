import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { environment } from '../../../../environments/environment';

/** The logo of the running edition, or its name where there is none. */
@Component({
  selector: 'app-edition-logo',
  template: `
    @if (tcc() === 'tansoly') {
      <b>{{ labelTc() }}</b>
    } @else {
      @if (tcc() === 'jyx') {
        <img [src]="path + 'logo_oqb.svg'" alt="" />
      }
      <img
        [src]="path + 'logo_' + tcc() + '.' + (tcc() === 'melvor' ? 'svg' : format())"
        [alt]="'Logo ' + labelTc()"
      />
      @if (tcc() === 'xiq' && withRetirement()) {
        <img [src]="path + 'logo_oqb.svg'" alt="" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      min-width: 0;
      font: var(--mat-sys-title-medium);
    }
    img {
      min-width: 0;
      max-width: 160px;
      height: 32px;
      object-fit: contain;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditionLogoComponent {
  readonly tcc = input.required<string>();
  readonly labelTc = input.required<string>();
  readonly format = input<'svg' | 'png'>('svg');
  /** The saver may ask for an annuity. */
  readonly withRetirement = input(false);

  protected readonly path = environment.path.image;
}
