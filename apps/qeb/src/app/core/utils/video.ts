import { environment } from '../../../environments/environment';
import { getScript } from './scripts';

/**
 * Address of the player's script, by default for the account and player of this deployment.
 * Undefined without a setting, or when a part could lead to another script.
 */
export function playerScript(
  account = environment.video?.account,
  player = environment.video?.player,
  embed = 'default',
): string | undefined {
  const safe = /^\d+$/.test(account ?? '') && [player, embed].every(part => /^[\w-]+$/.test(part ?? ''));
  if (!safe || !environment.video) return undefined;
  const { host } = environment.video;
  return `${host.startsWith('/') ? host : `https://${host}`}/${account}/${player}_${embed}/index.min.js`;
}

/** Names the videos of an article for their player; without a video service they would be black boxes, and go. */
export function withVideos(html: string): { content: string; videoIds: string[] } {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  const videos = Array.from(body.querySelectorAll('video'));
  const hasPlayer = !!playerScript();
  for (const video of videos) {
    if (hasPlayer) video.id = `video${video.dataset['videoId']}`;
    else video.remove();
  }
  return { content: body.innerHTML, videoIds: hasPlayer ? videos.map(({ id }) => id) : [] };
}

/** Makes a player of a `video` element that names its video; false without a video service in the settings. */
export function startPlayer(video: HTMLElement): boolean {
  const address = playerScript();
  if (!address || !environment.video) return false;
  const { account, player } = environment.video;
  Object.assign(video.dataset, { account, player, embed: 'default' });
  video.classList.add('video-js');
  video.setAttribute('controls', '');
  getScript(address, video);
  return true;
}

/** Loads the players that the videos of an outside text name. */
export function loadScriptEgainVideo(html: string): void {
  for (const { dataset } of new DOMParser().parseFromString(html, 'text/html').querySelectorAll('video')) {
    const address = playerScript(dataset['account'] ?? '', dataset['player'] ?? '', dataset['embed'] ?? '');
    if (address) getScript(address, 'video');
  }
}
