import { NgModule } from '@angular/core';
import { ContactRoutingModule } from './contact-routing.module';

/** How to reach the account keeper, also for who can't sign in. */
@NgModule({ imports: [ContactRoutingModule] })
export class ContactModule {}
