import { readFile } from 'node:fs/promises';
import { Content, type Routes } from '../../http/routes';

const CLIP = new URL('../../../videos/rings.webm', import.meta.url);

/** As the real script does: it starts the players that are in the page, and `bc` starts those that come later. */
const PLAYER = `(() => {
  const clip = new URL('../../clip.webm', document.currentScript.src).href;
  window.bc = target => {
    for (const video of typeof target === 'string' ? document.querySelectorAll(target) : [target]) {
      if (!video.src) Object.assign(video, { src: clip, controls: true });
    }
  };
  window.bc('video[data-video-id]');
})();`;

/** Stands in for the video service, at the address that tools/local-settings.json names. Every video is one clip. */
export function videoService(routes: Routes): void {
  routes.get('/local/video/:account/:player/index.min.js', () => new Content('text/javascript', PLAYER));
  routes.get('/local/video/clip.webm', async () => new Content('video/webm', await readFile(CLIP)));
}
