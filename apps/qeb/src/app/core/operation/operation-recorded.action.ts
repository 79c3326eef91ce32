/** The back end has recorded a change, or may have. Each slice forgets what that makes old, and loads it when next asked. */
export class OperationRecorded {
  static readonly type = '[Operation] Operation Recorded';
}

/**
 * The same is old, but no operation was recorded: the back end has refused one because of what has changed meanwhile,
 * or the saver has changed what the plans tell, a risk profile or a fund's alert.
 */
export class OperationOutdated {
  static readonly type = '[Operation] Operation Outdated';
}
