import { HttpClient } from '@angular/common/http';
import { type EnvironmentProviders, inject, Injector, type Provider } from '@angular/core';
import { API_CONFIG, GLOSSIM_PROVIDER, GlossimProviderImpl, GlossimState, type TextRecord } from '@zuv/comp';
import { provideStore } from '@ngxs/store';
import { readdirSync, readFileSync } from 'node:fs';

type States = NonNullable<Parameters<typeof provideStore>[0]>;

const FOLDER = 'apps/qeb/texts/fr-FR';

/** A store with these slices, and the real French texts, all loaded: a spec looks for what a saver reads. */
export function provideTexts(states: States = []): (Provider | EnvironmentProviders)[] {
  return [
    provideStore([GlossimState, ...states]),
    { provide: GLOSSIM_PROVIDER, useFactory: () => loadedTexts(inject(Injector)) },
  ];
}

function loadedTexts(parent: Injector): GlossimProviderImpl {
  const glossim = Injector.create({
    parent,
    providers: [
      { provide: GlossimProviderImpl },
      { provide: HttpClient, useValue: null },
      { provide: API_CONFIG, useValue: null },
    ],
  }).get(GlossimProviderImpl);
  for (const { namespace, texts } of (files ??= readFiles())) {
    for (const [key, text] of Object.entries(texts)) {
      glossim.addResource(namespace, key, text);
    }
  }
  glossim.loadNamespaces = (_namespaces, done) => done(true);
  return glossim;
}

let files: { namespace: string; texts: TextRecord }[] | undefined;

function readFiles() {
  return readdirSync(FOLDER, { recursive: true, encoding: 'utf8' })
    .filter(file => file.endsWith('.json'))
    .map(file => ({
      namespace: file.slice(0, -'.json'.length).replace(/[/\\]/, ':'),
      texts: JSON.parse(readFileSync(`${FOLDER}/${file}`, 'utf8')) as TextRecord,
    }));
}
