/*
 * Maps the help's addresses to its pages. The home is loaded with the module, the other three
 * pages on their first visit, and each route carries the title key and the tag that data() builds
 * for it.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { HelpComponent } from './home/help.component';

/**
 * Without a second argument the title stays the general one: data('faq') gives
 * ui.page.pagetitle.aide, while data('smb', 'messagerie') gives ui.page.pagetitle.messagerie.
 */
const data = (name: string, title = 'aide') => ({
  title: `ui.page.pagetitle.${title}`,
  tag: { name, chapter1: 'aide_contact_prive', level2: 1 },
});

const routes: Routes = [
  { path: '', component: HelpComponent, data: data('accueil') },
  {
    path: 'faq',
    data: data('faq'),
    loadComponent: () => import('./themes/themes.component').then(m => m.ThemesComponent),
  },
  {
    path: 'tutoriels',
    data: data('fiches_et_videos'),
    loadComponent: () => import('./tutorials/tutorials.component').then(m => m.TutorialsComponent),
  },
  {
    path: 'messagerie',
    data: data('smb', 'messagerie'),
    loadComponent: () => import('./mailbox/mail-box.component').then(m => m.MailBoxComponent),
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class HelpRoutingModule {}
