import { NgModule } from '@angular/core';
import { SimulateurRoutingModule } from './simulateur-routing.module';

/** The retirement assessment, which runs on the site of the partner Sapiendo: consents, subscriptions, hand-over. */
@NgModule({ imports: [SimulateurRoutingModule] })
export class SimulateurModule {}
