import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { GroupeFondsAbondement, ReglesAbondement } from '@zuv/models';
import { DialogModalComponent } from '../dialog/dialog-modal.component';
import { SharedModule } from '../shared.module';

export interface ReglesAbondementData {
  regle: ReglesAbondement;
  /** The origin that the heading names. */
  trigger: string;
  titreDispositif: string;
  /** Narrows the dialog to the group that holds this fund, or that has this rule. */
  idFond?: string;
  idRegle?: string;
}

/** The matching rules of one plan, group of funds by group of funds. It works nothing out. */
@Component({
  selector: 'app-regles-abondement',
  imports: [DialogModalComponent, SharedModule],
  templateUrl: './regles-abondement.component.html',
  styles: `
    .rules,
    section {
      display: grid;
      gap: var(--qeb-2);
    }
    .rules {
      gap: var(--qeb-4);
    }
    section {
      padding: var(--qeb-4);
      border-radius: var(--qeb-radius-m);
      background: var(--qeb-fill);
    }
    h2 {
      font: var(--mat-sys-title-medium);
    }
    h3 {
      font: var(--mat-sys-title-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReglesAbondementComponent {
  protected readonly data = inject<ReglesAbondementData>(DIALOG_DATA);
  private readonly all = this.data.regle.listeAbondementGroupeFondsDto;

  protected readonly isSingle = this.all.length === 1;
  /** Of several groups that fit, the last. */
  protected readonly abondementFond = this.isSingle
    ? undefined
    : this.all.filter(group => this.isAskedFor(group)).at(-1);
  protected readonly groups = this.abondementFond ? [this.abondementFond] : this.all;

  /** Some group shows the limit that the footnote is about. */
  protected readonly hasPlafond = this.groups.some(
    group => !this.isExcluded(group) && group.abondementRegleDto?.plafondRegle,
  );

  protected isExcluded({ flagAbondementIndefini, flagSansAbondement }: GroupeFondsAbondement): boolean {
    return [flagAbondementIndefini, flagSansAbondement].some(
      flag => flag === true || flag === 'true' || flag === 'Y',
    );
  }

  private isAskedFor({ listeFondsDto, abondementRegleDto }: GroupeFondsAbondement): boolean {
    const { idFond, idRegle } = this.data;
    return (
      (!!idFond && listeFondsDto.some(({ id }) => id === idFond)) ||
      (!!idRegle && abondementRegleDto?.id === idRegle)
    );
  }
}
