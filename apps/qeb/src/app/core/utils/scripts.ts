import { addScript, getScript as addScriptOnce } from '@zuv/utils';

declare global {
  interface Window {
    /** Starts the video player on content that came after its script. */
    bc?: (target: Element | string) => void;
  }
}

/** Loads the script of the video player, or starts the player when the script is already there. */
export function getScript(address: string, target: Element | string): void {
  if (!addScriptOnce(address)) window.bc?.(target);
}

/** Loads the embedded card form. Asked again it loads again: only then does the form draw itself anew. */
export function getScriptVantrelCb(address: string, publicKey: string): Promise<void> {
  addScript(address, publicKey ? { 'kr-public-key': publicKey } : {});
  return Promise.resolve();
}

export function getLinkVantrelCb(address: string): Promise<void> {
  const links = Array.from(document.querySelectorAll('link'));
  if (!links.some(link => link.getAttribute('href')?.includes(address))) {
    const link = document.createElement('link');
    link.rel = 'stylesheet';
    link.href = address;
    document.head.append(link);
  }
  return Promise.resolve();
}
