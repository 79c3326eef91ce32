/*
 * Runs the form's slice and the slice of chosen plans together in an NGXS store, without a back
 * end, and checks that partial updates of the form add up while the two slices are cleared
 * separately.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngxs/store';
import { GlobalReinit } from '../../app/app.action';
import { ActiveDisposState } from './active-dispos.state';
import { AddActiveDispo, BoClearState, BoSuccess } from './bo.action';
import { BoState } from './bo.state';

describe('the bonus that a saver chooses for', () => {
  it('keeps what is not named, and the chosen plans beside the form', () => {
    TestBed.configureTestingModule({ providers: [provideStore([BoState, ActiveDisposState])] });
    const store = TestBed.inject(Store);
    const plan = (codeDispositifMetier: string) => ({ codeDispositifMetier, values: { montant: 10 } });
    const plans = () => store.selectSnapshot(ActiveDisposState.getactiveDispos);
    expect(store.selectSnapshot(BoState.savedAmount)).toBeUndefined();

    const bo = { savedAmount: 1000, collected: 742.6, maxAdb: 300, montantMax: 1742.6 };
    // The second success names `bo` alone, so the plans set by the first must survive it.
    store.dispatch([new BoSuccess({ activeDispos: [plan('PEG')] }), new BoSuccess({ bo })]);
    // Unlike the two updates above, these don't add up: the second list replaces the first.
    store.dispatch([new AddActiveDispo([plan('PEG')]), new AddActiveDispo([plan('PERCOL')])]);
    expect(store.selectSnapshot(BoState.savedAmount)).toBe(1000);
    expect(store.selectSnapshot(BoState.activeDispos)).toEqual([plan('PEG')]);

    // Only the form goes; the list in the other slice stays until the reinit below.
    store.dispatch(new BoClearState());
    expect(store.selectSnapshot(BoState.bo)).toBeUndefined();
    expect(plans()).toEqual([plan('PERCOL')]);
    store.dispatch(new GlobalReinit());
    expect(plans()).toEqual([]);
  });
});
