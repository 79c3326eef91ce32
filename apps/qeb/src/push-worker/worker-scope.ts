/** What is used of a service worker's world, which no library of types offers beside a page's own. */
export interface WorkerScope {
  readonly registration: ServiceWorkerRegistration;
  readonly clients: {
    claim(): Promise<void>;
    matchAll(options: { type: 'window' }): Promise<readonly OpenWindow[]>;
    openWindow?(address: string): Promise<unknown>;
  };
  addEventListener(name: 'install' | 'activate', listener: (event: WorkerEvent) => void): void;
  addEventListener(name: 'fetch', listener: (event: FetchEvent) => void): void;
  addEventListener(name: 'notificationclick', listener: (event: ClickEvent) => void): void;
}

export interface OpenWindow {
  focus?(): Promise<unknown>;
  navigate(address: string): Promise<unknown>;
}

export interface WorkerEvent {
  /** Keeps the worker alive until then. */
  waitUntil(work: Promise<unknown>): void;
}

export interface FetchEvent {
  readonly request: Request;
  respondWith(response: Promise<Response>): void;
}

export interface ClickEvent extends WorkerEvent {
  readonly action: string;
  readonly notification: { close(): void };
}
