import type { Entreprise, Individu } from '@zuv/models';
import type { TagSite, TagUpload, TagPage } from './tag.model';

/** A page view. */
export class SetTag {
  static readonly type = '[TAG] Set Tag';
  constructor(readonly payload: TagPage) {}
}

/** The saver's total savings. */
export class SetRichnessCategory {
  static readonly type = '[TAG] Set Category';
  constructor(readonly payload: number) {}
}

export class SetTagIndividuInfo {
  static readonly type = '[TAG] Set Individu tag infos';
  constructor(readonly payload: Individu) {}
}

export class SetTagEntrepriseInfo {
  static readonly type = '[TAG] Set Entreprise tag infos';
  constructor(readonly payload: Entreprise) {}
}

export class SetTagDispositifInfo {
  static readonly type = '[TAG] Set Dispositif tag infos';
  constructor(readonly payload: string) {}
}

/** Site (6) and language (7): no page view leaves before they are known. */
export class SetTagLangNameSite {
  static readonly type = '[TAG] Set lang and name site tag';
  constructor(readonly payload: { customVars: { site: TagSite } }) {}
}

export class SetTagCloneurInfo {
  static readonly type = '[TAG] Set cloneur tag info';
  constructor(readonly payload: boolean) {}
}

export class PublishEventTag {
  static readonly type = '[TAG] Call event publisher';
  constructor(readonly payload: TagUpload) {}
}
