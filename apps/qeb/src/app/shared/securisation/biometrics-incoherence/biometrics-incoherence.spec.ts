import { ApplicationRef, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { AuthState } from '../../../core/security/auth.state';
import { SecurityService } from '../../../core/security/security.service';
import { dialogOpener } from '../../dialog/dialog-opener';
import {
  BiometricsIncoherenceComponent,
  type BiometricsIncoherenceData,
} from './biometrics-incoherence.component';

@Component({ template: '' })
class PageComponent {
  readonly dialog = dialogOpener();
}

async function open(data?: BiometricsIncoherenceData) {
  TestBed.configureTestingModule({
    providers: [
      provideTexts([AuthState]),
      { provide: SecurityService, useValue: {} },
      { provide: APP_PROVIDER, useValue: {} },
    ],
  });
  const { dialog } = TestBed.createComponent(PageComponent).componentInstance;
  const results: unknown[] = [];
  dialog
    .open(async () => BiometricsIncoherenceComponent, data, { disableClose: true })
    .closed.subscribe(result => results.push(result));
  await TestBed.inject(ApplicationRef).whenStable();
  const buttons = Array.from(document.querySelectorAll<HTMLElement>('[role=dialog] button'));
  return { buttons, results, disable: buttons.find(button => button.textContent.includes('Ne plus')) };
}

describe('the dialog about biometrics that are off', () => {
  it('lets the saver do without them where the page can', async () => {
    const { disable, results } = await open({ canDisableBiometrie: true });
    disable!.click();
    expect(results).toEqual([{ disableBiometrics: true }]);
  });

  it('can always be left as it is', async () => {
    const { buttons, disable, results } = await open();
    expect(disable).toBeUndefined();
    buttons[0]!.click();
    expect(results).toEqual([false]);
  });
});
