import type { AideParams } from './tutorial-help.service';

/** Loads the help of one journey, once a sign-in. */
export class GetConfigHelpAction {
  static readonly type = '[Tutorial-help] get config help';
  constructor(readonly params: AideParams & { ressource: string }) {}
}

/** Loads the tutorials of the help centre and which kinds of help are hidden, once a sign-in. */
export class GetConfigHelpPageAction {
  static readonly type = '[Tutorial-help] get config help page';
  constructor(readonly params: AideParams = {}) {}
}

/** Shows how to reach an adviser on the help centre's home. */
export class DisplayContactAction {
  static readonly type = '[Tutorial-help] display contact';
}
