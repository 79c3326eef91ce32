import type { Device, Individu } from '@zuv/models';
import type { Saver, SignIn, World } from './saver';

interface Start {
  login: string;
  prenom: string;
  nom: string;
  civilite: 'M' | 'MME';
  then?: SignIn['then'];
  mustSecure?: boolean;
  secondFactor?: Saver['secondFactor'];
  failures?: number;
  opposition?: string;
}

const STARTS: readonly Start[] = [
  { login: '10000001', prenom: 'Camille', nom: 'VERRIER', civilite: 'MME' },
  { login: '10000002', prenom: 'Nadir', nom: 'BELKACEM', civilite: 'M', then: 'code' },
  { login: '10000003', prenom: 'Solène', nom: 'GARREC', civilite: 'MME', then: 'sms' },
  {
    login: '10000004',
    prenom: 'Hugo',
    nom: 'MAILLARD',
    civilite: 'M',
    then: 'password',
    secondFactor: 'password',
  },
  { login: '10000005', prenom: 'Inès', nom: 'KERVADEC', civilite: 'MME', then: 'push' },
  { login: '10000006', prenom: 'Marcel', nom: 'OUDIN', civilite: 'M', opposition: 'Decede' },
  { login: '10000007', prenom: 'Tania', nom: 'LOPES', civilite: 'MME', failures: 3 },
  { login: '10000008', prenom: 'Paul', nom: 'ESTÈVE', civilite: 'M', mustSecure: true },
  { login: '10000009', prenom: 'Léa', nom: 'BOURDIN', civilite: 'MME' },
  { login: '10000010', prenom: 'Yanis', nom: 'ROCHE', civilite: 'M' },
  { login: '10000011', prenom: 'Clara', nom: 'FONTANEL', civilite: 'MME' },
  { login: '10000012', prenom: 'Denis', nom: 'AUBRY', civilite: 'M' },
  { login: '10000013', prenom: 'Monique', nom: 'TESSIER', civilite: 'MME' },
  { login: '10000014', prenom: 'Rachid', nom: 'AMRANI', civilite: 'M' },
  { login: '10000015', prenom: 'Zoé', nom: 'LAMBERT', civilite: 'MME' },
];

/** The savers that a run starts with. */
export function createSavers(world: World): Saver[] {
  return STARTS.map(start => ({
    individu: createIndividu(start, world),
    password: world.password,
    failures: start.failures ?? 0,
    signIn: { then: start.then ?? 'nothing', mustSecure: start.mustSecure ?? false },
    secondFactor: start.secondFactor ?? 'sms',
    insee: `1840544109${start.login.slice(-3)}`,
    devices: [createPhone(start)],
    messages: [],
  }));
}

function createPhone({ login, prenom }: Start): Device {
  const number = login.slice(-4);
  return {
    id: `DV-${Number(number)}`,
    uuid: `tel-${number}`,
    platform: 'android',
    osVersion: '15',
    navigateur: null,
    navigateurVersion: null,
    manufacturer: null,
    nomDuTerminal: `Téléphone ${/^[aeéiouy]/i.test(prenom) ? 'd’' : 'de '}${prenom}`,
    terminalDeConfiance: true,
    terminalBloque: false,
    is2FAActive: login === '10000005',
    hasFcmToken: login === '10000005',
    isNotificationActive: true,
    biometrics: false,
    lastSuccessDate: '2026-03-11T18:42:00+01:00',
  };
}

function createIndividu(start: Start, { edition }: World): Individu {
  const { login, prenom, nom, civilite } = start;
  const plain = (name: string) => name.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
  return {
    id: `I-${login.slice(-4)}`,
    login,
    civilite,
    nom,
    prenom,
    dtNaissance: '1984-05-17',
    codePaysNaissance: 'FRA',
    codeLangue: 'FR',
    idTc: edition.idTc,
    idTccpLienWebAco: null,
    idEntreprise: 'E100',
    codeEntreprise: '100',
    nomEntreprise: 'Cardoval',
    entreprisesDto: [{ idEntreprise: 'E100' }],
    estIndividuZUV: true,
    estIndividuPER: true,
    estSalarieRentier: false,
    organisationTCCPDto: {
      libelle: edition.labelTc,
      adresse: {
        voie: '8 quai des Tanneurs',
        lieuDit: null,
        codePostal: '44000',
        ville: 'NANTES',
        pays: 'FRANCE',
      },
    },
    idEntWexIl: 'E100',
    idEntWexIlAcces: null,
    oppositionIndividu: start.opposition ?? null,
    oppositionVVAutorise: true,
    oppositionRachatAutorise: true,
    oppositionArbitrageAutorise: true,
    flagRetraiteJustifiee: false,
    rachatProgrammeAgeLegal: false,
    estSoumisOfac: false,
    flagOfacValide: false,
    priseEnChargeNiv2: 'ENTREPRISE',
    priseEnChargeNiv3: 'SALARIE',
    flagAccesNiv2: true,
    flagAccesNiv3: false,
    nbPcoMifDateDuJour: 0,
    statutPcoMif: null,
    dtDerNewsLue: '2026-02-01T09:00:00+01:00',
    isEmailChangedFromProfile: false,
    estVisionAgregeeActiveeEnt: true,
    loginVisionAgregee: null,
    estNPAIIndividu: 'N',
    idAdressePrincipale: 'A-1',
    adressePrincipaleDto: {
      complementDestinataire: null,
      complementGeographique: null,
      voie: '12 rue des Charmes',
      lieuDit: null,
      codePostal: '44000',
      ville: 'NANTES',
      pays: 'FRANCE',
      paysIso3: 'FRA',
      codeUn: 'FR',
    },
    ibanDto: [],
    individuUserDto: {
      dateAcceptationCGU: '2025-01-10T09:00:00+01:00',
      dtAvantDerConnexionUtilisateur: '2026-03-11T18:42:00+01:00',
      flagMdpProvisoire: false,
    },
    individuFiscaliteDto: { residenceFiscale: 'RESNS', codePaysFiscalDeclare: 'FRA' },
    perimetreFiscal: null,
    individuProfilDto: {
      email: `${plain(prenom)}.${plain(nom)}@exemple.fr`,
      origineEmail: 'SALARIE',
      statutEmail: 'INTEG',
      flagConfirmEmail: false,
      idPcoEmail: null,
      flagAdresseMailObligatoire: true,
      telPortable: `+336123456${login === '10000001' ? '78' : login.slice(-2)}`,
      indicatifTelPortable: '33',
      statutTelPortable: 'INTEG',
      flagConfimTelPortable: false,
      idPcoTelPortable: null,
      flagTelPortableObligatoire: true,
      flagSuspensionMobileObligatoire: false,
      type2FA: 'NONE',
      flagActivation2fa: false,
      flagObligation2fa: false,
      dateDernierDepotCGU: '2024-12-01T00:00:00+01:00',
      codeQuestionnaire: 'WEXIL-EQUILIBRE',
      dateQuestionnaire: '2025-06-02',
      abonnementReleveElectronique: 'Y',
    },
  };
}
