import { NgModule } from '@angular/core';
import { CallBackRoutingModule } from './call-back-routing.module';

/** Booking, moving and cancelling a call from an adviser. */
@NgModule({ imports: [CallBackRoutingModule] })
export class CallBackModule {}
