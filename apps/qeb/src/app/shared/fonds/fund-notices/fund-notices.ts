import { inject, Injectable } from '@angular/core';
import type { PositionFonds } from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { FondPopinProvider } from '../../../core/alerte/fond-popin.provider';
import { isFondRecyclage } from '../../../core/utils/fund-freeze';
import { dialogOpener, type OpenedDialog } from '../../dialog/dialog-opener';
import type { FondPopinData } from './fond-popin.component';
import { READ_NOTICES } from './read-notices';

export type NoticedFund = Pick<
  PositionFonds,
  'idFonds' | 'modeTraitementII' | 'dateDebutTrtII' | 'dateFinTrtII'
> & { libelleFonds?: string; libelle?: string };

/**
 * What a saver reads before using a fund: that it is being recycled, then its own alert.
 * Each method gives true at once where nothing is unread, else once the back end has recorded the reading.
 * A journey loads its category "…_FONDS_POPIN" with its other alerts.
 */
@Injectable({ providedIn: 'root' })
export class FundNotices {
  private readonly dialog = dialogOpener();
  private readonly provider = inject(FondPopinProvider);
  private readonly read = inject(READ_NOTICES);
  private readonly open = new Map<string, Promise<boolean>>();

  hasRecyclage(fond: NoticedFund): boolean {
    return isFondRecyclage(fond) && !this.read.has(`recyclage ${fond.idFonds}`);
  }

  hasAlerte(fond: NoticedFund): boolean {
    return !!this.provider.alerteOf(fond.idFonds) && !this.read.has(`alerte ${fond.idFonds}`);
  }

  async recyclage(fond: NoticedFund): Promise<boolean> {
    if (!this.hasRecyclage(fond)) return true;
    return this.show(`recyclage ${fond.idFonds}`, () =>
      this.openRecyclage({ ...fond, libelleFonds: nameOf(fond) }),
    );
  }

  /** Several funds at once, in one dialog. */
  async recyclages(fonds: readonly NoticedFund[]): Promise<boolean> {
    const unread = fonds.filter(fond => this.hasRecyclage(fond));
    if (unread.length < 2) return !unread[0] || this.recyclage(unread[0]);
    const isRead = await this.show('recyclages', () =>
      this.openRecyclage(unread.map(fond => ({ ...fond, libelleFonds: nameOf(fond) }))),
    );
    if (isRead) unread.forEach(({ idFonds }) => this.read.add(`recyclage ${idFonds}`));
    return isRead;
  }

  private openRecyclage(data: NoticedFund | NoticedFund[]): OpenedDialog<unknown> {
    return this.dialog.open(
      () =>
        import('../alerte-fond-recyclage/alerte-fond-recyclage.component').then(
          m => m.AlerteFondRecyclageComponent,
        ),
      data,
      { disableClose: true },
    );
  }

  /** With `evenUnrecorded` the saver's word is enough: nothing must keep him from his own money. */
  async alerte(fond: NoticedFund, { evenUnrecorded = false } = {}): Promise<boolean> {
    const alerte = this.provider.alerteOf(fond.idFonds);
    if (!alerte || !this.hasAlerte(fond)) return true;
    const data: FondPopinData = { alerte, libelle: nameOf(fond), evenUnrecorded };
    return this.show(`alerte ${fond.idFonds}`, () =>
      this.dialog.open(() => import('./fond-popin.component').then(m => m.FondPopinComponent), data),
    );
  }

  /** Whoever asks while the dialog is open gets the same answer. */
  private show(notice: string, open: () => OpenedDialog<unknown>): Promise<boolean> {
    const answer =
      this.open.get(notice) ??
      firstValueFrom(open().closed, { defaultValue: false }).then(result => {
        this.open.delete(notice);
        if (result === true) this.read.add(notice);
        return result === true;
      });
    this.open.set(notice, answer);
    return answer;
  }
}

const nameOf = ({ libelleFonds, libelle }: NoticedFund) => libelleFonds ?? libelle ?? '';
