/**
 * The back end has recorded a change, or may have, or refuses one because of what has changed meanwhile. Each slice
 * forgets what that makes old, and loads it when next asked.
 */
export class OperationRecorded {
  static readonly type = '[Operation] Operation Recorded';
}
