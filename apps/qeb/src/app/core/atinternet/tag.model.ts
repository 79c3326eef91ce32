/** Page view sent to the tag manager. */
export interface TagPage {
  name: string;
  chapter1: string;
  chapter2?: string;
  level2: string | number;
  customVars?: { site: Record<number, string> };
}

export interface TagClick {
  elem: unknown;
  name: string;
  chapter1: string;
  chapter2?: string;
  level2: string | number;
  /** "exit" leaves the application. */
  type: 'action' | 'exit';
}

/** Site variables of the analytics account, by number. */
export type TagSite = Record<number, string | number | boolean>;

/** What a page view carries. */
export type TagPageView = Omit<TagPage, 'customVars'> & { customVars: { site: TagSite } };

/** Progress of a proof upload. */
export interface TagUpload {
  typeUpload: string;
  etape: '[envoi]' | '[retour_serveur]';
  statutAppel?: '[ok]' | '[nok]' | '[timeout]';
  idLotUpload?: string;
  file?: Pick<File, 'name' | 'size'>;
}

export interface TagModel {
  tc_vars: { customVars: { site: TagSite } };
  /** The saver last loaded. */
  indId: string | null;
  /** Class of savings, from 1 to 7. */
  category: number | null;
}

export const TAG_INITIAL_STATE: TagModel = {
  tc_vars: { customVars: { site: {} } },
  indId: null,
  category: null,
};
