import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { HelpComponent } from './home/help.component';

const data = { title: 'ui.page.pagetitle.aide' };

const routes: Routes = [
  { path: '', component: HelpComponent, data },
  {
    path: 'faq',
    data,
    loadComponent: () => import('./themes/themes.component').then(m => m.ThemesComponent),
  },
  {
    path: 'tutoriels',
    data,
    loadComponent: () => import('./tutorials/tutorials.component').then(m => m.TutorialsComponent),
  },
  {
    path: 'messagerie',
    data: { title: 'ui.page.pagetitle.messagerie' },
    loadComponent: () => import('./mailbox/mail-box.component').then(m => m.MailBoxComponent),
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class HelpRoutingModule {}
