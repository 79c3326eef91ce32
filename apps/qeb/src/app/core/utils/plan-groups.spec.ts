import type { PositionDispositif, ProfilPilotage } from '@zuv/models';
import { getDisposPilotes, getNewArrayDispos } from './plan-groups';
import { ordreDispositifs } from './plan-order';

const plan = (fields: Partial<PositionDispositif>) =>
  ({ codeRegroupement: 'ES', ordreAffichageDispositif: 1, ...fields }) as PositionDispositif;

describe('getDisposPilotes', () => {
  const profil = (sourceDonneesPilotage: string, dateHorizonPlacement: string | null) =>
    ({ codeProfilDeRisque: 'PRUDENT', sourceDonneesPilotage, dateHorizonPlacement }) as ProfilPilotage;

  it.each([
    ['without a profile', null, true],
    ['with an incomplete one', { codeProfilDeRisque: 'PRUDENT' } as ProfilPilotage, true],
    ['assumed by the company, horizon past', profil('Entreprise', '2020-01-01'), true],
    ['assumed by the company, horizon ahead', profil('Entreprise', '2999-01-01'), false],
    ['given by the saver, horizon past', profil('Salarié', '2020-01-01'), false],
    ['without a horizon', profil('Entreprise', null), false],
  ])('a managed part %s must be completed: %s', (_case, profilePilotageDto, profilARenseigner) => {
    const managed = plan({ modeGestionDispositif: 'PILOTE', profilePilotageDto });
    expect(getDisposPilotes([managed])).toEqual([{ ...managed, profilARenseigner }]);
  });

  it('leaves every other part as it is', () => {
    const free = plan({ modeGestionDispositif: 'LIBRE', profilePilotageDto: null });
    expect(getDisposPilotes([free])[0]).toBe(free);
  });
});

describe('getNewArrayDispos', () => {
  const percol = plan({
    codeDispositifMetier: 'PERCOL',
    codeRegroupement: 'ER',
    typeDispositif: 'PERCO',
    typeGestionnaire: 'ASSURANCE',
    libelleDispositif: 'Retraite collective',
    flagDeployePacte: true,
    naturePoche: 'ES',
  });
  const groups = getNewArrayDispos([
    percol,
    plan({ codeDispositifMetier: 'PEG', ordreAffichageDispositif: 10 }),
    { ...percol, naturePoche: 'VVDF', profilePilotageDto: { profilDeRisque: 'PRUDENT' } as ProfilPilotage },
    plan({ codeDispositifMetier: '48213007', ordreAffichageDispositif: 2 }),
  ]);

  it('makes one entry for each business plan, whole numbers first', () => {
    expect(groups.map(group => [group.codeDispositifMetier, group.listDispos.length])).toEqual([
      ['48213007', 1],
      ['PERCOL', 2],
      ['PEG', 1],
    ]);
  });

  it('derives what the payment screens read', () => {
    expect(groups[1]).toMatchObject({
      libelleDispositifMetier: 'Retraite collective',
      flagDeployePacte: true,
      natureVVDF: true,
      switchPacte: true,
      isAssurantiel: true,
      profilDeRisque: 'PRUDENT',
      faqEgain: 'K9RW_D_PACTE_ER',
      dtAccessEntVV: '',
      seuilSouscriptionParFonds: 0,
    });
  });

  it('gives keys that sort 2 before 10 although they are compared as texts', () => {
    expect(ordreDispositifs([...groups], 'abondement').map(group => group.codeDispositifMetier)).toEqual([
      '48213007',
      'PEG',
      'PERCOL',
    ]);
  });
});
