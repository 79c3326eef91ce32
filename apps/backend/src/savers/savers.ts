import type { Device, Iban, Individu, IndividuProfil } from '@zuv/models';
import { type Day, earlier } from '@zuv/utils/days';
import { moment } from './calendar';
import { COMPANIES } from './companies';
import { iban, mandate } from './iban';
import { holdingsOf, PEOPLE } from './people';
import type { Person } from './people/person';
import { resetMessage } from '../access/reset-links';
import type { Employer, Saver, SentMessage, World } from './saver';

const AT_CARDOVAL: readonly Employer[] = [{ company: 'E100', status: 'PRESENT' }];

/** The savers that a run starts with. */
export function createSavers(world: World): Saver[] {
  return PEOPLE.map(person => {
    const { login, signIn, employers = AT_CARDOVAL, withoutPhone } = person;
    const individu = createIndividu(person, employers, world);
    const profile = individu.individuProfilDto;
    return {
      individu,
      password: world.password,
      failures: signIn?.failures ?? 0,
      wrongCodes: 0,
      passwordChanges: 0,
      signIn: { then: signIn?.then ?? 'nothing', mustSecure: signIn?.mustSecure ?? false },
      reachedAt: {
        email: profile?.email ?? null,
        mobile: (!profile?.idPcoTelPortable && profile?.telPortable) || null,
      },
      isTerse: !!person.isTerse,
      secondFactor: signIn?.secondFactor ?? 'sms',
      insee: `1840544109${login.slice(-3)}`,
      employers,
      devices: withoutPhone ? [] : createDevices(person, world.today),
      messages: signIn?.failures ? resetMessages(individu, world) : [],
    };
  });
}

/** A locked saver has already asked for a way back, twice: his first link has expired. */
function resetMessages({ login, individuProfilDto }: Individu, { address, today }: World): SentMessage[] {
  const day = 24 * 3_600_000;
  const to = { canal: 'MAIL', to: individuProfilDto?.email ?? '' } as const;
  return [Date.now() + day, Date.now() - day].map((until, age) => ({
    ...resetMessage(address, { login, change: 0, until }, to),
    date: moment(earlier(today, { days: 2 * age }), '08:15'),
  }));
}

const lastVisit = (today: Day) => moment(earlier(today, { days: 3 }), '18:42');

function createDevices(person: Person, today: Day): Device[] {
  const phone = createPhone(person, today);
  const others = (person.devices ?? []).map((device, index) => ({
    ...phone,
    id: `${phone.id}-${index + 2}`,
    uuid: `${phone.uuid}-${index + 2}`,
    ...device,
  }));
  return [phone, ...others];
}

function createPhone({ login, prenom, profil }: Person, today: Day): Device {
  const number = login.slice(-4);
  const approves = profil?.type2FA === 'PUSH';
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
    is2FAActive: approves,
    hasFcmToken: approves,
    isNotificationActive: true,
    biometrics: false,
    lastSuccessDate: lastVisit(today),
  };
}

function createIndividu(person: Person, employers: readonly Employer[], { edition, today }: World): Individu {
  const { login, civilite, nom, prenom } = person;
  const daysAgo = (days: number, time = '09:00') => moment(earlier(today, { days }), time);
  const positions = holdingsOf(login);
  const plans = positions.map(({ part }) => part.plan);
  const { idEntreprise, nomEntreprise } = COMPANIES[employers[0]?.company ?? 'E100'];
  return {
    id: `I-${login.slice(-4)}`,
    login,
    civilite,
    nom,
    prenom,
    dtNaissance: '1984-05-17',
    codePaysNaissance: 'FRA',
    villeNaissance: 'ANGERS',
    nationalite: 'FRA',
    codeLangue: 'FR',
    idTc: edition.idTc,
    idTccpLienWebAco: null,
    idEntreprise,
    codeEntreprise: idEntreprise.slice(1),
    nomEntreprise,
    entreprisesDto: employers.map(({ company }) => ({ idEntreprise: company })),
    estIndividuZUV: !plans.length || plans.some(plan => !plan.insured),
    estIndividuPER: plans.some(plan => plan.contract),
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
    idEntWexIl: null,
    idEntWexIlAcces: positions.some(({ allocated }) => allocated) ? idEntreprise : null,
    oppositionIndividu: null,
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
    statutPcoMif: 'INTEG',
    dtDerNewsLue: daysAgo(41),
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
    ibanDto: createAccounts(person, earlier(today, { days: 1440 })),
    individuUserDto: {
      dateAcceptationCGU: daysAgo(428),
      dtAvantDerConnexionUtilisateur: lastVisit(today),
      flagMdpProvisoire: false,
      ...person.user,
    },
    individuFiscaliteDto: { residenceFiscale: 'RESNS', codePaysFiscalDeclare: 'FRA' },
    perimetreFiscal: null,
    individuProfilDto: createProfil(person, daysAgo(468, '00:00'), earlier(today, { days: 285 })),
    ...person.individu,
  };
}

function createProfil(
  { login, prenom, nom, profil }: Person,
  termsOf: string,
  questionnaireOf: Day,
): IndividuProfil {
  const plain = (name: string) => name.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
  return {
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
    telBureau: null,
    telDomicile: null,
    type2FA: 'NONE',
    flagActivation2fa: false,
    flagObligation2fa: false,
    dateDernierDepotCGU: termsOf,
    codeQuestionnaire: 'WEXIL-EQUILIBRE',
    dateQuestionnaire: questionnaireOf,
    abonnementReleveElectronique: 'Y',
    ...profil,
  };
}

function createAccounts({ login, accounts }: Person, created: Day): Iban[] {
  const saver = Number(login.slice(-4));
  const account = (number: number, flux: Iban['flux']) => ({
    id: `B-${2 * (saver - 1) + number}`,
    flux,
    iban: iban(10_000 * saver + number),
    codeBic: 'XIQBFRPPXXX',
    statut: 'Actif',
    metier: 'ZUV',
    created,
  });
  if (accounts === 'none') return [];
  const transfer = account(1, 'VIR');
  if (accounts === 'transfer') return [transfer];
  const mandatDto = accounts === 'unsigned' ? null : mandate(saver, `I-${login.slice(-4)}`, created);
  return [transfer, { ...account(2, 'PREL'), mandatDto }];
}
