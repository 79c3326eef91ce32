/** The back end has recorded a change, or may have. Each slice forgets what that makes old, and loads it when next asked. */
export class OperationRecorded {
  static readonly type = '[Operation] Operation Recorded';
}

/** The back end refuses a change because of what has changed meanwhile. The same is old, but nothing was recorded. */
export class OperationOutdated {
  static readonly type = '[Operation] Operation Outdated';
}
