/*
 * Maps the addresses of the information pages to their components. Four of them share
 * `AProposComponent` and differ only in the route data that `about` builds, so a further page of
 * that sort needs one more line.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { AProposComponent, type Sections } from './a-propos/a-propos.component';
import { InfoUtilesComponent } from './info-utiles.component';
import { TestWhitePageComponent } from './test-white-page.component';

const title = 'ui.page.pagetitle.infos';

/** The route's data are the page's inputs. */
const about = (path: string, key: string, datas: Sections, boutonToggleActive = false) => ({
  path,
  component: AProposComponent,
  data: { title, datas, boutonToggleActive, navInformation: { text: { key } } },
});

/**
 * The redirect needs `full`: an empty path is a prefix of every address, so prefix matching would
 * send unknown paths to `utiles` too.
 */
const routes: Routes = [
  about('deblocages', 'help#infos.title.deblocages', { deblocages: true }),
  about('fiscalite', 'help#infos.title.fiscalite', { fiscalite: true }),
  about('securite', 'help#infos.title.securite', { securite: true }),
  about('reclamations', 'help#infos.title.reclamations', {}, true),
  { path: 'utiles', component: InfoUtilesComponent, data: { title } },
  { path: 'vide', component: TestWhitePageComponent },
  { path: '', pathMatch: 'full', redirectTo: 'utiles' },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class InfosRoutingModule {}
