import type { Routes } from '../../http/routes';
import { messages } from './messages';
import { news } from './news';
import { surveys } from './surveys';

/** The secure mailbox with its survey, and the news. */
export function mailbox(routes: Routes): void {
  messages(routes);
  surveys(routes);
  news(routes);
}
