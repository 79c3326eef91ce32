import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { environment } from '../../../../environments/environment';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { DialogOpener } from '../../dialog/dialog-opener';
import { HelpWidgetComponent } from './help-widget.component';

const app = { navigateExternal: vi.fn() };
const open = vi.fn();

it.each([
  ['xiq', null, open],
  ['wuz', null, open],
  ['wuz', 'https://faq.example', app.navigateExternal],
])('in edition %s with the page %s', async (configTCC, wuzFaq, expected) => {
  vi.clearAllMocks();
  environment.wuzFaq = wuzFaq;
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: app },
      { provide: CONFIG_PROVIDER, useValue: { configTCC } },
      { provide: DialogOpener, useValue: { open } },
    ],
  });
  const fixture = TestBed.createComponent(HelpWidgetComponent);
  fixture.componentRef.setInput('faqType', 'K9RW_VV');
  await TestBed.inject(ApplicationRef).whenStable();
  fixture.nativeElement.querySelector('button').click();
  for (const way of [open, app.navigateExternal]) {
    expect(way).toHaveBeenCalledTimes(way === expected ? 1 : 0);
  }
  environment.wuzFaq = null;
});
