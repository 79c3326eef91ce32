/** What only a phone needs from the start on: a browser doesn't load it. */
export { BackButton } from './back-button';
export { DeepLinks } from './deep-links';
export { KeptFiles } from './kept-files';
export { KeyboardSettings } from './keyboard-settings';
