/** Loads the saver's service requests: changes and withdrawals that wait for the back office. */
export class DemandesRequest {
  static readonly type = '[Demandes] Demandes Request';
}
