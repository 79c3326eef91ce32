import { NgModule } from '@angular/core';
import { DocumentsBrennRoutingModule } from './documents-brenn-routing.module';

/** The documents that one client company keeps for its employees. */
@NgModule({ imports: [DocumentsBrennRoutingModule] })
export class DocumentsBrennModule {}
