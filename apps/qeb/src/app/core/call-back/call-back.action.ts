import type { CreneauRendezVous, RendezVous } from '@zuv/models';
import type { RendezVousChange } from './call-back.service';

export class GetDispoRequest {
  static readonly type = '[Disponibilites] Call get disponibilites request';
}

export class GetDispoSuccess {
  static readonly type = '[Disponibilites] Call get disponibilites success';
  constructor(readonly payload: CreneauRendezVous[]) {}
}

export class GetInfoRdvRequest {
  static readonly type = '[InfoRdv] Call get informations rendez-vous request';
  constructor(readonly payload: string) {}
}

export class GetInfoRdvSuccess {
  static readonly type = '[InfoRdv] Call get informations rendez-vous success';
  constructor(readonly payload: RendezVous[]) {}
}

export class DeleteRdvRequest {
  static readonly type = '[InfoRdv] Call delete rendez-vous request';
  constructor(readonly payload: string) {}
}

export class DeleteRdvSuccess {
  static readonly type = '[InfoRdv] Call delete rendez-vous success';
}

export class ModifierRdvRequest {
  static readonly type = '[InfoRdv] Call modifier rendez-vous request';
  constructor(readonly payload: RendezVousChange) {}
}

export class ModifierRdvSuccess {
  static readonly type = '[InfoRdv] Call modifier rendez-vous success';
  constructor(readonly payload: { success: boolean }) {}
}
