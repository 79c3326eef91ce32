import { readUrl } from '@zuv/utils';
import type { ClickEvent, WorkerScope } from './worker-scope';

/** Buttons are missing in the page's own types: only a worker's notification has them. */
type ButtonOptions = NotificationOptions & { actions: { action: string; title: string }[] };

/** A message without data is shown by the push library itself. */
export async function showMessage(scope: WorkerScope, data?: Record<string, string>): Promise<void> {
  if (data) {
    const { title = '', body, icon, action = '' } = data;
    const options: ButtonOptions = { body, icon, actions: [{ action, title: 'Ouvrir' }] };
    await scope.registration.showNotification(title, options);
  }
}

/** Brings the saver to the address that the pressed button carries, in a window that is open if there is one. */
export async function openMessage(scope: WorkerScope, event: ClickEvent): Promise<void> {
  event.notification.close();
  const address = addressOfOurs(event.action, scope.registration.scope);
  const windows = await scope.clients.matchAll({ type: 'window' });
  const open = windows.find(({ focus }) => focus);
  if (open) {
    await open.focus?.();
    if (address) {
      await open.navigate(address);
    }
  } else {
    await scope.clients.openWindow?.(address ?? scope.registration.scope);
  }
}

/** Some messages carry the name of an act, "2FA", in place of an address. */
function addressOfOurs(action: string, site: string): string | undefined {
  const address = /^([/#]|https?:)/.test(action) ? readUrl(action, site)?.href : undefined;
  return address?.startsWith(site) ? address : undefined;
}
