/*
 * Checks that the checkbox of a subscription follows its status. Each case builds the component on
 * stubbed services that differ only in the status returned, then reads the rendered input.
 */
import { TestBed } from '@angular/core/testing';
import { type AbonnementDto, STATUT_ABONNE, STATUT_DESABONNE, STATUT_REJETE } from '@zuv/models';
import { of } from 'rxjs';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { Session } from '../../core/security/session';
import { SIMULATEUR_PROVIDER } from '../../core/simulateur-retraite/simulateur.provider';
import { AbonnementComponent } from './abonnement.component';

// An ended subscription and a missing one are both unticked and locked; a rejected one is unticked
// too, yet stays usable.
it.each([
  [STATUT_ABONNE, { checked: true, disabled: false }],
  [STATUT_DESABONNE, { checked: false, disabled: true }],
  [STATUT_REJETE, { checked: false, disabled: false }],
  [null, { checked: false, disabled: true }],
])('a subscription in status %s can be ended while there is one: %o', async (libelleStatut, expected) => {
  // The cast allows a subscription that has its status and nothing else.
  const held = { libelleStatut } as AbonnementDto;
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: Session, useValue: { permissions: ['individuOperation.valider'] } },
      { provide: SIMULATEUR_PROVIDER, useValue: { getAbonnementNiv2: () => of(held) } },
    ],
  });
  const fixture = TestBed.createComponent(AbonnementComponent);
  // The stubbed answer must be rendered before the input is read.
  await fixture.whenStable();
  // These are the live properties of the element, not its attributes; a missing input fails the
  // test as well.
  expect((fixture.nativeElement as HTMLElement).querySelector('input')).toMatchObject(expected);
});
