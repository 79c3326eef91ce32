import type { CategorieMessage, MessageSmb } from '@zuv/models';

/** Which plans a question is about: employee savings ("zuv") or retirement contracts ("ezq"). */
export type FilterTcc = 'zuv' | 'ezq';

/** What the writing dialog opens with: the categories of a new message, or the message to answer. */
export interface NewMessageData {
  email: MessageSmb | null;
  categories: CategorieMessage[] | null;
}

/** Writing, replying and deleting need it. */
export const WRITE_PERMISSIONS = ['individuOperation.valider'];
