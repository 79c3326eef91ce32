import { isRetraiteCollective } from '../../core/utils/plan-family';
import { dialogOpener } from '../dialog/dialog-opener';
import type { DispositifPacte } from './modal-pacte-compatible.component';

/**
 * Gives the function that stands between a recap and its second factor: it warns of the collective retirement plans
 * and "ART 83" contracts among those that get money, and accepts at once when there is none. Call it in a field.
 */
export function pacteAlert(): (
  plans: readonly DispositifPacte[],
  then: { accept(): void; abandon(): void },
) => void {
  const dialog = dialogOpener();
  const load = () => import('./modal-pacte-compatible.component').then(m => m.ModalPacteCompatibleComponent);
  let isOpen = false;
  return (plans, then) => {
    const dispositifsPerco = plans.filter(
      ({ typeDispositif }) => isRetraiteCollective(typeDispositif) || typeDispositif === 'ART 83',
    );
    if (!dispositifsPerco.length) return then.accept();
    if (isOpen) return;
    isOpen = true;
    dialog.open<'accept' | 'abandon' | false>(load, dispositifsPerco).closed.subscribe({
      next: answer => answer && then[answer](),
      complete: () => (isOpen = false),
    });
  };
}
