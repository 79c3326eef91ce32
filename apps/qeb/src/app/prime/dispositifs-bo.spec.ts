/*
 * Checks which plans and funds dispositifsBO offers for a bonus, and from what amount on. The
 * plans are built from one acceptable model, and each variation changes a detail that may rule it
 * out.
 */
import type { PositionDispositif } from '@zuv/models';
import { dispositifsBO } from './dispositifs-bo';

const FUNDS = [
  { idFonds: 'both', flagINT: true, flagRSP: true },
  { idFonds: 'int', flagINT: true },
  { idFonds: 'locked', flagINT: true, flagRSP: true, fondsVerrouille: true },
];

const part = (idDispositif: string, more: object = {}) =>
  ({
    idDispositif,
    codeDispositifMetier: 'PEG',
    idEntreprise: 'E100',
    idTccpDispositif: 'ours',
    flagDispositifActif: true,
    positionsSalarieFondsDto: FUNDS,
    ...more,
  }) as PositionDispositif;

/**
 * 'S1' is the plain case. The next three each fail on one count: inactive, another company, or
 * another account keeper's id on a PER. 'S2' lacks the first fund, so it has none left for a
 * "PPV".
 */
const PLANS = [
  part('S1'),
  part('closed', { flagDispositifActif: false }),
  part('elsewhere', { idEntreprise: 'E200' }),
  part('foreign', { codeDispositifMetier: 'PER', idTccpDispositif: 'theirs' }),
  part('S2', { positionsSalarieFondsDto: FUNDS.slice(1) }),
];

// "INT" keeps the unlocked funds with flagINT. "PPV" keeps only 'both', and 'S2' drops out with no
// fund left.
it.each([
  ['INT', ['PEG S1 both,int', 'PEG S2 int']],
  ['PPV', ['PEG S1 both']],
])('a bonus "%s" is offered %j', (casDeGestion, offered) => {
  const parts = dispositifsBO(PLANS, { idEnt: 'E100', casDeGestion, montantNetLegal: 500 }, 'ours').flatMap(
    ({ listDispos }) => listDispos,
  );
  expect(
    parts.map(
      one =>
        `${one.codeDispositifMetier} ${one.idDispositif} ${one.positionsSalarieFondsDto.map(f => f.idFonds).join()}`,
    ),
  ).toEqual(offered);
});

// The threshold is the smaller of the plan's minimum and the bonus: 12 against 15 gives 12, and
// 500 against 15 gives 15.
it.each([
  [12, 12],
  [500, 15],
])('a bonus of %d € can go into a plan that takes at least 15 €, from %d € on', (montantNetLegal, least) => {
  const plans = [part('S1', { seuilSouscriptionParFonds: 15 })];
  const [plan] = dispositifsBO(plans, { idEnt: 'E100', casDeGestion: 'INT', montantNetLegal }, 'ours');
  expect(plan?.seuilSouscriptionParFonds).toBe(least);
});
