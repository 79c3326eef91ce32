/*
 * Hangs the sample pages, each loaded on demand, under one frame component. The two providers sit
 * on the parent route, so the pages below it get the fixed objects while the rest of the
 * application keeps its own. The order of `FAMILIES` is also the order of the links in the frame's
 * menu.
 */
import type { Routes } from '@angular/router';
import { APP_PROVIDER } from '../core/app/app.provider';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { withSaver } from '../core/saver-stores';
import { SAMPLE_APP, SAMPLE_CONFIG } from './sample-app';
import { SamplesComponent } from './samples.component';

/** The elements of the look, and the widgets that no real page shows. Only the development build has these pages. */
export const FAMILIES: Routes = [
  { path: 'elements', loadComponent: () => import('./elements.samples').then(m => m.ElementsSamples) },
  {
    path: 'alertes',
    loadComponent: withSaver(() => import('./alertes.samples').then(m => m.AlertesSamples), ['saver']),
  },
  { path: 'texts', loadComponent: () => import('./texts.samples').then(m => m.TextsSamples) },
  { path: 'journey', loadComponent: () => import('./journey.samples').then(m => m.JourneySamples) },
  { path: 'library', loadComponent: () => import('./library.samples').then(m => m.LibrarySamples) },
  { path: 'choices', loadComponent: () => import('./choices.samples').then(m => m.ChoicesSamples) },
  { path: 'forms', loadComponent: () => import('./forms.samples').then(m => m.FormsSamples) },
  { path: 'help', loadComponent: () => import('./help.samples').then(m => m.HelpSamples) },
  { path: 'tools', loadComponent: () => import('./tools.samples').then(m => m.ToolsSamples) },
];

/**
 * As a default export it can be given to `loadChildren` straight from the import. The redirect
 * needs `pathMatch: 'full'`, since an empty path is a prefix of every address.
 */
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
