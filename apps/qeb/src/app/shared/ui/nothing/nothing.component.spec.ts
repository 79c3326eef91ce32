import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../../testing/texts';
import { NothingComponent } from './nothing.component';

async function render(inputs: Record<string, string>) {
  TestBed.configureTestingModule({ providers: [provideTexts()] });
  const fixture = TestBed.createComponent(NothingComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return fixture;
}

describe('nothing', () => {
  it('announces a failure and offers to try again', async () => {
    const { nativeElement: block, componentInstance } = await render({ kind: 'failed' });
    const pressed = vi.fn();
    componentInstance.press.subscribe(pressed);
    expect(block.getAttribute('role')).toBe('alert');
    expect(block.textContent).toContain('n’ont pas pu s’afficher');
    block.querySelector('button').click();
    expect(pressed).toHaveBeenCalledOnce();
  });

  it('says what the page says, and no more', async () => {
    const { nativeElement: block } = await render({
      kind: 'unmatched',
      title: 'ui.page.pagetitle.journal',
      text: '',
    });
    expect(block.textContent.trim()).toBe('Historique');
    expect(block.querySelector('button')).toBeNull();
  });
});
