import { inject, NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EditionTexts } from '../shared/glossim/edition-texts';
import { journeyRoute } from '../shared/journey/journey-route';
import { BankDetailsComponent } from './bank-details/bank-details.component';
import { PrimeDetailsComponent } from './details/prime-details.component';
import { DispositifsChoiceComponent } from './dispositifs-choice/dispositifs-choice.component';
import { PresidentWordComponent } from './president-word/president-word.component';
import { PRIME_PROVIDER } from './prime.provider';
import type { PrimeProviderImpl } from './prime-provider.impl';
import { RecapComponent } from './recap/recap.component';
import { RepartitionComponent } from './repartition/repartition.component';
import { supportsPath } from './supports-choice/path';
import { SupportsChoiceComponent } from './supports-choice/supports-choice.component';
import { SyntheseComponent } from './synthese/synthese.component';

const TITLES: Readonly<Record<string, string>> = {
  INT: 'prime#titre.INT',
  RSP: 'prime#titre.RSP',
  PPV: 'prime#titre.PPV',
};

const tag = (name: string) => ({ name, chapter1: 'prime', level2: 2 });
const invests = (prime: PrimeProviderImpl) => prime.savedAmount() !== 0;

const ROUTE = journeyRoute({
  path: ':ref',
  title: 'prime#titre.prime',
  heading: prime => TITLES[prime.origin().oav],
  texts: ['prime', 'journal', 'vuxo-core:prime', 'vuxo-core:vuxo', 'vuxo-core:m_alertes'],
  facade: PRIME_PROVIDER,
  clear: prime => prime.clear(),
  steps: [
    { path: '', tag: tag('accueil_prime'), component: PrimeDetailsComponent },
    { path: 'mot', tag: tag('mot_entreprise'), detour: true, component: PresidentWordComponent },
    {
      path: 'repartition',
      name: 'prime#etapes.repartition',
      tag: tag('choix_epargne'),
      needs: prime => !!prime.bulletin(),
      done: prime => !!prime.bo(),
      component: RepartitionComponent,
    },
    {
      path: 'reglement',
      name: 'prime#etapes.reglement',
      tag: tag('choix_reglement'),
      when: prime => prime.needsBankDetails(),
      component: BankDetailsComponent,
    },
    {
      path: 'dispositifs',
      name: 'prime#etapes.dispositifs',
      tag: tag('choix_dispositifs'),
      when: invests,
      done: prime => prime.dispositifsChoisis().length > 0,
      component: DispositifsChoiceComponent,
    },
    {
      path: 'supports/:codeDispositifMetier',
      name: 'prime#etapes.supports',
      tag: tag('choix_placements'),
      when: invests,
      needs: (prime, { params }) =>
        !!prime.getDispositifsChoisis(params['codeDispositifMetier']) || 'dispositifs',
      component: SupportsChoiceComponent,
    },
    {
      path: 'recapitulatif',
      name: 'prime#etapes.recapitulatif',
      tag: tag('recapitulatif'),
      needs: prime => supportsPath(prime.dispositifASaisir()) ?? true,
      component: RecapComponent,
    },
    { path: 'synthese', tag: tag('confirmation'), confirmation: true, component: SyntheseComponent },
  ],
});

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: '/dashboard' },
      { path: '', canActivate: [() => inject(EditionTexts).load('prime')], children: [ROUTE] },
    ]),
  ],
})
export class PrimeRoutingModule {}
