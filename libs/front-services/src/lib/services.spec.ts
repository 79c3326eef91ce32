import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import type { LegalParameterEnum } from '@zuv/models';
import { firstValueFrom } from 'rxjs';
import { AmedService } from './amed.service';
import { API_CONFIG } from './api-config';
import { emailValidator } from './email.validator';
import { ParametreService } from './parametre.service';
import { ResourceService } from './resource.service';

describe('the services of the library', () => {
  let network: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: API_CONFIG, useValue: { url: 'https://back.example', web: true } },
      ],
    });
    network = TestBed.inject(HttpTestingController);
  });

  it.each([
    ['/public/resource/a.png', 'https://back.example/public/resource/a.png'],
    ['https://images.example/a.png', 'https://images.example/a.png'],
  ])('read %s as a data URL', async (address, asked) => {
    const picture = firstValueFrom(TestBed.inject(ResourceService).getBlobResource(address));
    network.expectOne(asked).flush(new Blob(['picture'], { type: 'image/png' }));
    expect(await picture).toBe(`data:image/png;base64,${btoa('picture')}`);
  });

  it('keep what comes from outside in its place of the address', () => {
    const body = { instructions: [], pourcentageDefaut: 100 };
    TestBed.inject(AmedService).validateAmed('../OI-1', body).subscribe();
    network.expectOne('https://back.example/api/operation/echeanceLegale/..%2FOI-1?valeurExterne=false');
    const codes = ['A', 'B&C'] as string[] as LegalParameterEnum[];
    TestBed.inject(ParametreService).getLegalParameters(codes, '2026-03-14').subscribe();
    network.expectOne('https://back.example/public/parametre/legal?code=A,B%26C&date=2026-03-14');
  });

  it.each([
    ['', true],
    ['a@b.fr', true],
    ['a@[192.0.2.1]', true],
    ['a.example.fr', false],
    ['a@b.f', false],
    ['a..b@c.fr', false],
  ])('take the address "%s": %s', (address, valid) => {
    expect(emailValidator(new FormControl(address))).toEqual(valid ? null : { email: true });
  });
});
