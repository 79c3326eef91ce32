import { EgainState } from './egain/kb/egain.state';
import { MessagerieState } from './messagerie/messagerie.state';

/** The knowledge base and the lists of messages. */
export const STATES = [EgainState, MessagerieState];

// What the application's facade asks of them comes in the same file.
export { articleOf } from './egain/kb/egain.state';
export { receivedPage, sentPage } from './messagerie/mailbox-pages';
