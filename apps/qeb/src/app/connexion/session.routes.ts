/*
 * Draws the session page right at the path that loads these routes.
 */
import type { Routes } from '@angular/router';
import { SessionComponent } from './session.component';

const routes: Routes = [{ path: '', component: SessionComponent }];

export default routes;
