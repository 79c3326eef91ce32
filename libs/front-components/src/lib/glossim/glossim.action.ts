import type { GlossimLanguage } from './glossim.model';

export enum GlossimType {
  GLOSSIM_TOOGLE = '[GLOSSIM] Toggle action',
  GLOSSIM_CHANGE_LANGUAGE = '[GLOSSIM] Change Language',
  GLOSSIM_SET_LANGUAGE = '[GLOSSIM] Set Language',
  GLOSSIM_SET_AVAILABLE_LANGUAGE = '[GLOSSIM] Set available Language',
}

/** Shows or hides the frames around the texts. */
export class GlossimToggleAction {
  static readonly type = GlossimType.GLOSSIM_TOOGLE;
}

/** Asks for another language. The slice follows by `GlossimSetLanguageAction` once its texts are there. */
export class GlossimChangeLanguageAction {
  static readonly type = GlossimType.GLOSSIM_CHANGE_LANGUAGE;
  constructor(readonly payload: string) {}
}

export class GlossimSetLanguageAction {
  static readonly type = GlossimType.GLOSSIM_SET_LANGUAGE;
  constructor(readonly payload: string) {}
}

export class GlossimSetAvailableLanguageAction {
  static readonly type = GlossimType.GLOSSIM_SET_AVAILABLE_LANGUAGE;
  constructor(readonly payload: GlossimLanguage[]) {}
}

/** The application's own reset: actions are matched by their type, so that one reaches this slice too. */
export class GlobalReinit {
  static readonly type = '[App] Global Reinitialisation Action';
}
