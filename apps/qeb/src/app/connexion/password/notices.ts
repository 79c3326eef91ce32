import type { DialogModalConfig } from '../../shared/dialog/dialog-modal.config';

type Notice = Partial<DialogModalConfig>;

const CHOOSE = 'connexion#connexion.mdp-choisir';

/** Says neither whether the identifier exists nor which of the two was wrong. */
export const refused = (recover: () => void): Notice => ({
  title: 'connexion#connexion.refus-titre',
  msg: 'connexion#connexion.refus',
  primaryBtn: { label: 'ui.button.reessayer' },
  tertiaryBtn: { label: CHOOSE, do: recover },
});

export const forgotten = (recover: () => void): Notice => ({
  title: 'connexion#connexion.mdp-aide-titre',
  msg: 'connexion#connexion.mdp-aide',
  primaryBtn: { label: CHOOSE, do: recover },
});

/** Each edition names its own service for the family. */
export const deceased = (tcc?: string): Notice => ({
  title: 'connexion#connexion.deces-titre',
  msg: tcc && `connexion#connexion.erreur_dead1.${tcc}`,
});
