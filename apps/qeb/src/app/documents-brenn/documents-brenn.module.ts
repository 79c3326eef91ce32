import { NgModule } from '@angular/core';
import { usePageStyles } from '../shared/ui/page-styles/page-styles';
import { DocumentsBrennRoutingModule } from './documents-brenn-routing.module';

/** The documents that one client company keeps for its employees. */
@NgModule({ imports: [DocumentsBrennRoutingModule] })
export class DocumentsBrennModule {
  constructor() {
    usePageStyles();
  }
}
