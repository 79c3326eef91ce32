import type { CategorieMessage, MessageSmb } from '@zuv/models';
import type { TagPage } from '../core/atinternet/tag.model';

/** Which plans a question is about: employee savings ("zuv") or retirement contracts ("ezq"). */
export type FilterTcc = 'zuv' | 'ezq';

/** What the writing dialog opens with: the categories of a new message, or the message to answer. */
export interface NewMessageData {
  email: MessageSmb | null;
  categories: CategorieMessage[] | null;
}

/** Writing, replying and deleting need it. */
export const WRITE_PERMISSIONS = ['individuOperation.valider'];

export const helpPageTag = (name: string): TagPage => ({ name, chapter1: 'aide_contact_prive', level2: 1 });
