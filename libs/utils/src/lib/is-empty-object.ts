/** True for a record without any field of its own; false for null, lists, dates and plain values. */
export function isEmptyObject(value: unknown): boolean {
  return (
    Object.prototype.toString.call(value) === '[object Object]' && Object.keys(value as object).length === 0
  );
}
