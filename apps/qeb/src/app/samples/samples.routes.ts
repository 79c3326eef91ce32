import type { Routes } from '@angular/router';
import { APP_PROVIDER } from '../core/app/app.provider';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { withSaver } from '../core/saver-stores';
import { SAMPLE_APP, SAMPLE_CONFIG } from './sample-app';
import { SamplesComponent } from './samples.component';

/** One file a family of widgets: add yours here. Only the development build has these pages. */
export const FAMILIES: Routes = [
  { path: 'elements', loadComponent: () => import('./elements.samples').then(m => m.ElementsSamples) },
  { path: 'page', loadComponent: () => import('./page.samples').then(m => m.PageSamples) },
  { path: 'banners', loadComponent: () => import('./banners.samples').then(m => m.BannersSamples) },
  {
    path: 'alertes',
    loadComponent: withSaver(() => import('./alertes.samples').then(m => m.AlertesSamples), ['saver']),
  },
  { path: 'fonds', loadComponent: () => import('./fonds.samples').then(m => m.FondsSamples) },
  { path: 'dialogs', loadComponent: () => import('./dialogs.samples').then(m => m.DialogsSamples) },
  { path: 'texts', loadComponent: () => import('./texts.samples').then(m => m.TextsSamples) },
  { path: 'nothing', loadComponent: () => import('./nothing.samples').then(m => m.NothingSamples) },
  { path: 'journey', loadComponent: () => import('./journey.samples').then(m => m.JourneySamples) },
  {
    path: 'confirmation',
    loadComponent: () => import('./confirmation.samples').then(m => m.ConfirmationSamples),
  },
  { path: 'library', loadComponent: () => import('./library.samples').then(m => m.LibrarySamples) },
  { path: 'choices', loadComponent: () => import('./choices.samples').then(m => m.ChoicesSamples) },
  { path: 'forms', loadComponent: () => import('./forms.samples').then(m => m.FormsSamples) },
  { path: 'help', loadComponent: () => import('./help.samples').then(m => m.HelpSamples) },
  { path: 'contact', loadComponent: () => import('./contact.samples').then(m => m.ContactSamples) },
  { path: 'charts', loadComponent: () => import('./charts.samples').then(m => m.ChartsSamples) },
  { path: 'tools', loadComponent: () => import('./tools.samples').then(m => m.ToolsSamples) },
];

export default [
  {
    path: '',
    component: SamplesComponent,
    providers: [
      { provide: APP_PROVIDER, useValue: SAMPLE_APP },
      { provide: CONFIG_PROVIDER, useValue: SAMPLE_CONFIG },
    ],
    children: [...FAMILIES, { path: '', pathMatch: 'full', redirectTo: 'elements' }],
  },
] satisfies Routes;
