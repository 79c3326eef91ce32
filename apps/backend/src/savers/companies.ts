/*
 * Describes each company that savers belong to: its name, its contact details and the operations
 * it opens to them. Every entry starts from the values in `CALLS` and then lays its own over them.
 * The table is typed by `CompanyId`, so a new identifier there doesn't compile until it has an
 * entry here. Some switches sit on the company itself and others in `habilitationEntreprise`,
 * which may be empty, as for E300.
 */
import type { Entreprise } from '@zuv/models';
import type { CompanyId } from './plans';

/**
 * Spread first in each company, so that a field written after it wins. The spread is shallow: E300
 * replaces `editiqueEntreprise` as a whole and must therefore give both the telephone and the
 * hours, even if one of them stayed the same. The other five companies point to this one nested
 * object, and changing it in place through one of them would change it for all five.
 */
const CALLS = {
  editiqueEntreprise: { telephonePlateform: '02 40 00 01 00', plageHorairePlateforme: null },
  typeClient: 'Client',
};

/** Taken from money that is paid out by cheque. */
export const CHEQUE_FEE = 2.5;

/** A company's switches; one that is missing is off. */
export const COMPANIES: Record<CompanyId, Entreprise> = {
  E100: {
    ...CALLS,
    idEntreprise: 'E100',
    nomEntreprise: 'Cardoval',
    datePactisation: '2020-10-01',
    urlSimulateurRente: 'https://rente.cardoval.example/',
    flagVVEInternet: true,
    flagVVPInternet: true,
    habilitationEntreprise: {
      flagInternetPval: true,
      flagInternetRachat: true,
      flagRachatProg: true,
      hasPrestationRP: true,
      flagInternetARB: true,
      flagArbitrageEpargneRetraiteWeb: true,
      flagBlocageDoddFrank: true,
      flagInternetVVCB: true,
      flagInternetVVCHEQUE: true,
      flagInternetModifAdr: true,
      flagSimulateurAbd: true,
      flagCommunicationAbd: true,
      flagSimulateurBri: true,
      flagPropositionPretConso: true,
      flagAdiWeb: false,
    },
  },
  E200: {
    ...CALLS,
    idEntreprise: 'E200',
    nomEntreprise: 'Ostrevane',
    datePactisation: null,
    flagVVEInternet: false,
    flagVVPInternet: false,
    habilitationEntreprise: { flagInternetRachat: true, flagSimulateurBri: true },
    parametreAbondement: {
      modeAbondement: 'SANS_ABD',
      dateDebutPeriodeAbd: null,
      dateFinPeriodeAbd: null,
    },
  },
  E300: {
    ...CALLS,
    editiqueEntreprise: { telephonePlateform: '02 40 00 03 00', plageHorairePlateforme: 'Orange' },
    idEntreprise: 'E300',
    nomEntreprise: 'Belloc',
    datePactisation: null,
    flagVVEInternet: false,
    flagVVPInternet: false,
    habilitationEntreprise: {},
  },
  E710: {
    ...CALLS,
    idEntreprise: 'E710',
    nomEntreprise: 'Maurevel',
    datePactisation: null,
    flagVVEInternet: false,
    flagVVPInternet: false,
    flagGroupeVoth: true,
    habilitationEntreprise: { flagExclusiviteCcbPerco: true },
  },
  E380: {
    ...CALLS,
    idEntreprise: 'E380',
    nomEntreprise: 'Sandrial',
    datePactisation: null,
    flagVVEInternet: false,
    flagVVPInternet: false,
    habilitationEntreprise: { flagInternetARB: true },
  },
  E340: {
    ...CALLS,
    idEntreprise: 'E340',
    nomEntreprise: 'Verlanne',
    datePactisation: null,
    flagVVEInternet: true,
    flagVVPInternet: false,
    habilitationEntreprise: {
      flagInternetVVCHEQUE: true,
      flagSimulateurAbd: true,
      flagCommunicationAbd: true,
    },
  },
};
