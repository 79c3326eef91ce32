/** An operation, or a change that waited for its code, was taken back. */
export class CancelOperationSuccess {
  static readonly type = '[Operation] Cancel Operation Success';
}
