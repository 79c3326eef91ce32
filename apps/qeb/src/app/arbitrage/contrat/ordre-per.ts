/*
 * Turns the saver's choices into the data that the contract switch stores and sends.
 * getGestionChoisie decides whether a management choice is complete, and the mode step blocks on
 * its undefined; getArbitragePost later combines that choice with the supports sold and bought.
 */
import type { ArbitragePerPost, GestionFinanciere, SupportPost } from '@zuv/models';
import type { ArbitrageEntries, GestionChoisie, SupportChoisi } from '../../core/arbitrage/arbitrage.model';
import type { RecapLine } from '../../shared/journey/recap-lines.component';

/** A mode with the one further choice that it needs: a type under "LS", a profile under "DR". Nothing without it. */
export function getGestionChoisie(
  mode: GestionFinanciere | undefined,
  choice: string,
): GestionChoisie | undefined {
  if (!mode) return undefined;
  const gestion: GestionChoisie = {
    codeInvestissement: mode.codeInvestissement,
    libelleInvestissement: mode.libelleInvestissement,
    codeTypeArbitrage: 'GES',
    codeProfilInvestissement: mode.codeProfilInvestissement ?? null,
    libelleProfilInvestissement: null,
  };
  // An empty or outdated choice matches no profile, which leaves "DR" incomplete.
  const profil = mode.listeProfilInvestissement?.profilInvestissements.find(
    one => one.codeProfilInvestissement === choice,
  );
  switch (mode.codeInvestissement) {
    case 'LS':
      return choice ? { ...gestion, codeTypeArbitrage: choice } : undefined;
    case 'DR':
      // The profile is spread last, so its code and label replace the defaults above.
      return profil && { ...gestion, ...profil };
    case 'GE':
      return gestion;
    // A mode with any other code is never complete, so its step stays blocked.
    default:
      return undefined;
  }
}

/**
 * Both sides are expressed in percent and the amount field goes out empty. A side that was never
 * stored is sent as an empty array.
 */
export function getArbitragePost(
  codeCompartiment: string,
  { codeInvestissement, codeProfilInvestissement, codeTypeArbitrage }: GestionChoisie,
  { stocksPerForm = [], supportsEligiblesPerForm = [] }: ArbitrageEntries,
): ArbitragePerPost {
  const toPost = ({ codeSupport, pourcentage }: SupportChoisi): SupportPost => ({
    codeSupport,
    partMontantSupport: '',
    pourcentageSupport: pourcentage,
  });
  return {
    codeCompartiment,
    codeInvestissement,
    codeProfilInvestissement,
    codeTypeArbitrage,
    supportsDesinvestissement: stocksPerForm.map(toPost),
    supportsReinvestissement: supportsEligiblesPerForm.map(toPost),
  };
}

/** What the confirmation shows, taken before the journey's entries go. */
export interface ArbitragePerEnvoye {
  reference: string;
  lines: RecapLine[];
}
