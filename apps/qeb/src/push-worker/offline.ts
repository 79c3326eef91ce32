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
  './public/theme',
];

/** Keeps the offline page ready. A file that can't be had is no reason to go without the others. */
export function keepOfflinePage(event: WorkerEvent): void {
  event.waitUntil(caches.open(CACHE).then(cache => Promise.allSettled(FILES.map(file => cache.add(file)))));
}

/** Without connection, a request for any page is answered with the offline page. All else is left to the browser. */
export function answerOffline(scope: WorkerScope, event: FetchEvent): void {
  const { mode, url } = event.request;
  const isPage = mode === 'navigate';
  const isKept = FILES.some(file => url === new URL(file, scope.registration.scope).href);
  if (!scope.navigator.onLine && (isPage || isKept)) {
    event.respondWith(caches.match(isPage ? PAGE : url).then(kept => kept ?? Response.error()));
  }
}
