export type PushPermission = 'granted' | 'denied' | 'prompt' | 'prompt-with-rationale';

export interface PushMessage {
  title: string;
  body: string;
  data: Record<string, string>;
}

/** Built from src/push-worker. At the root of the site, or it would control no page. */
export const SERVICE_WORKER = 'firebase-messaging-sw.js';
