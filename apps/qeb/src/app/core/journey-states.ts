import { ArbitrageState } from './arbitrage/arbitrage.state';
import { DemandesState } from './demandes-service/demandes-service.state';
import { JournalState } from './operation/journal/journal.state';
import { JuridiqueState } from './juridique/juridique.state';
import { PaysState } from './referentiel/pays/pays.state';
import { RachatState } from './rachat/rachat.state';
import { SalarieState } from './entreprise/salaries/salaries.state';
import { SimulateurRetraiteState } from './simulateur-retraite/simulateur-retraite.state';
import { TutorialHelpState } from './tutorial-help/tutorial-help.state';
import { PanachageState } from './panachage/panachage.state';
import { PaiementCbState } from './versement-rachat/paiement-cb.state';
import { VersementRachatState } from './versement-rachat/versement-rachat.state';

/** What the pages behind the home page share. A slice that a single area needs comes with that area. */
export const STATES = [
  ArbitrageState,
  DemandesState,
  JournalState,
  JuridiqueState,
  PaiementCbState,
  PanachageState,
  PaysState,
  RachatState,
  SalarieState,
  SimulateurRetraiteState,
  TutorialHelpState,
  VersementRachatState,
];

/** Re-exported here so that the application's facade loads it with these slices. */
export { followAvoirs } from './simulateur-retraite/avoirs';
