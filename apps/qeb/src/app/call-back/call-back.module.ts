import { NgModule } from '@angular/core';
import { usePageStyles } from '../shared/ui/page-styles/page-styles';
import { CallBackRoutingModule } from './call-back-routing.module';

/** Booking, moving and cancelling a call from an adviser. */
@NgModule({ imports: [CallBackRoutingModule] })
export class CallBackModule {
  constructor() {
    usePageStyles();
  }
}
