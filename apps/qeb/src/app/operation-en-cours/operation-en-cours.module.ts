import { NgModule } from '@angular/core';
import { OperationEnCoursRoutingModule } from './operation-en-cours-routing.module';

/** The withdrawals and the switches that are under way. */
@NgModule({ imports: [OperationEnCoursRoutingModule] })
export class OperationEnCoursModule {}
