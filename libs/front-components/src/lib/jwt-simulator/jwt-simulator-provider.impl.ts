import { inject, Injectable } from '@angular/core';
import { JwtSimulatorService } from '@zuv/services';
import type { JwtSimulatorProvider } from './jwt-simulator.provider';

@Injectable()
export class JwtSimulatorProviderImpl implements JwtSimulatorProvider {
  private readonly service = inject(JwtSimulatorService);

  generateJwt(payload: Record<string, unknown>) {
    return this.service.generateJwt(payload);
  }

  decryptJwt(jwe: string) {
    return this.service.decryptJwt(jwe);
  }
}
