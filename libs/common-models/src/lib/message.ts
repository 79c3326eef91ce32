/**
 * A status with its text; `errors` is required, so "none" is an empty list.
 */
export interface Message {
  status: string;
  message: string;
  errors: string[];
}
