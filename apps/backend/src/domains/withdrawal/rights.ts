import { Refusal } from '../../http/refusal';
import type { SaverCall } from '../../http/routes';
import { COMPANIES } from '../../savers/companies';

/** Every write of a withdrawal begins here. */
export function mayWithdraw({ saver, needs }: SaverCall): void {
  needs('individuOperation.valider');
  const { oppositionIndividu, oppositionRachatAutorise } = saver.individu;
  const [employer] = saver.employers;
  const isOffered = employer && COMPANIES[employer.company].habilitationEntreprise.flagInternetRachat;
  if (!isOffered || (oppositionIndividu && !oppositionRachatAutorise)) {
    throw new Refusal(409, 'Les retraits en ligne ne sont pas ouverts sur votre compte.');
  }
}
