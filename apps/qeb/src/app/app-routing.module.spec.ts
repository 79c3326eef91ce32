/*
 * Checks with the real module that a page whose code cannot be fetched rejects the navigation and
 * is also reported, exactly once, to `LateFiles`.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AppModule } from './app.module';
import { LateFiles } from './core/app/late-files';

it('tells the saver when the page that he wants does not load', async () => {
  const tellMissing = vi.fn();
  TestBed.configureTestingModule({
    imports: [AppModule],
    providers: [{ provide: LateFiles, useValue: { tellMissing } }],
  });
  const router = TestBed.inject(Router);
  const loadComponent = () => Promise.reject(new TypeError('Failed to fetch'));
  // Only the routes are replaced. The error handler given to the router by the module stays in
  // place, and it is what this test exercises.
  router.resetConfig([{ path: 'journal', loadComponent }]);

  await expect(router.navigateByUrl('/journal')).rejects.toThrow('Failed to fetch');
  expect(tellMissing).toHaveBeenCalledOnce();
});
