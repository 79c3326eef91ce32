import { environment } from '../environments/environment';
import type { FetchEvent, WorkerEvent, WorkerScope } from './worker-scope';

const CACHE = 'offline';
const PAGE = './offline.html';
const FILES = [
  PAGE,
  './icon.svg',
  './static-pages.css',
  './static-pages.js',
  './assets/icons/profile.svg',
  './assets/icons/help.svg',
  `${environment.backEndApiURI}/public/theme`,
];

/** Keeps the offline page ready. A file that can't be had is no reason to go without the others. */
export function keepOfflinePage(event: WorkerEvent): void {
  event.waitUntil(caches.open(CACHE).then(cache => Promise.allSettled(FILES.map(file => cache.add(file)))));
}

/**
 * A page that can't be had, whatever the browser thinks of its connection, is answered with the offline page, which
 * then finds its own files here. All else is left to the browser.
 */
export function answerOffline(scope: WorkerScope, event: FetchEvent): void {
  const { mode, url } = event.request;
  const isPage = mode === 'navigate';
  const isKept = FILES.some(file => url === new URL(file, scope.registration.scope).href);
  if (isPage || isKept) {
    event.respondWith(
      fetch(event.request).catch(async () => (await caches.match(isPage ? PAGE : url)) ?? Response.error()),
    );
  }
}
