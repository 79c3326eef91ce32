import type { Evenement, Operation } from '@zuv/models';
import { EMPTY, type Observable, of, Subject, throwError } from 'rxjs';
import { convertListEvt, convertListOp } from './day-map';
import type { EvenementRow, EvenementsPage, OperationRow } from './journal.model';
import { eventPages, operationPages, PagedList } from './pages';

const event = (id: string, more: Partial<Evenement> = {}) =>
  ({ id, creDate: '2026-03-14T10:00:00+01:00', codeProduit: 'EVT', data: null, ...more }) as Evenement;
const events = (...ids: string[]) => of(convertListEvt(ids.map(id => event(id))));
const operation = (idOpeInd: string, more: Partial<Operation> = {}) =>
  ({ idOpeInd, dateOperation: '2026-03-14', ...more }) as Operation;
const hidden = operation('hidden', { type: 'ECHLEG', statut: 'EN_COURS' });
const rowsOf = <Row>(list: PagedList<Row>) => [...list.days().values()].flat();
const idsOf = (list: PagedList<EvenementRow>) => rowsOf(list).map(({ id }) => id);

function toTheEnd<Row>(list: PagedList<Row>): void {
  while (list.hasMorePage() && list.status() === 'idle') list.loadMore();
}

describe('the days of the journal', () => {
  it('are French days, in the order in which they came', () => {
    const { evenements } = convertListEvt([
      event('late', { creDate: '2026-03-13T23:30:00Z', data: '{"montant":5}' }),
      event('before', { creDate: '2026-03-12', data: '{no JSON' }),
      event('again', { creDate: '2026-03-14' }),
      event('never', { codeProduit: 'EVT-IND-RACH-PROG-INCOMPLET' }),
    ]);
    expect([...evenements].map(([day, rows]) => [day, rows.map(({ id, data }) => [id, data])])).toEqual([
      [
        '2026-03-14',
        [
          ['late', { montant: 5 }],
          ['again', undefined],
        ],
      ],
      ['2026-03-12', [['before', undefined]]],
    ]);
  });
});

describe('the operations of the journal', () => {
  it('all have a day: that of their booking or creation where the back end gives no other, else none', () => {
    const undated = { dateOperation: null };
    const { operationsIndividuelles } = convertListOp({
      operationsIndividuelles: [
        operation('booked', { ...undated, dateComptabilisation: '2026-03-12' }),
        operation('created', { ...undated, dateCreation: '2026-03-11' }),
        operation('unknown', { dateOperation: 'hier' }),
      ],
      nbOperationsIndividuelles: 3,
    });
    expect([...operationsIndividuelles.keys()]).toEqual(['2026-03-12', '2026-03-11', '']);
  });
});

describe('a list that grows page by page', () => {
  it('goes on past a page of hidden events, and ends with one that arrives empty', () => {
    const unseen = of(convertListEvt([event('b', { codeProduit: 'EVT-IND-RACH-PROG-INCOMPLET-CB' })]));
    const list = new PagedList<EvenementRow>();
    list.show(eventPages(page => [events('a'), unseen, events('c')][page] ?? events()));
    toTheEnd(list);
    expect([idsOf(list), list.pages()]).toEqual([['a', 'c'], 4]);
  });

  it.each([
    ['a page is all hidden', 3, [[operation('a')], [hidden], [operation('b')]], ['a', 'b']],
    ['the count passes the total', 1, [[operation('a'), operation('b')], [operation('never')]], ['a', 'b']],
    ['a page comes empty too early', 9, [[operation('a')], [], [operation('never')]], ['a']],
    ['there are none', 0, [[]], []],
  ])('starts the migrated operations at their first page when %s', (_, total, pages, shown) => {
    const from = (all: Operation[][], count: number) => (page: number) =>
      of(convertListOp({ operationsIndividuelles: all[page] ?? [], nbOperationsIndividuelles: count }));
    const list = new PagedList<OperationRow>();
    list.show(
      operationPages(from(pages, total), operationPages(from([[operation('m1')], [operation('m2')]], 2))),
    );
    toTheEnd(list);
    expect(rowsOf(list).map(({ idOpeInd }) => idOpeInd)).toEqual([...shown, 'm1', 'm2']);
  });

  it('takes only the answer to its last request', () => {
    const slow = new Subject<EvenementsPage>();
    const list = new PagedList<EvenementRow>();
    list.show(eventPages(() => slow));
    list.show(eventPages(() => events('last')));
    slow.next(convertListEvt([event('first')]));
    expect(idsOf(list)).toEqual(['last']);
  });

  it.each<[string, Observable<never>]>([
    ['fails', throwError(() => new Error('503'))],
    ['is cut', EMPTY],
  ])('keeps its rows when a further page %s, and asks for the same page again', (_, fault) => {
    const ask = vi.fn((page: number) => events(`page ${page}`));
    const list = new PagedList<EvenementRow>();
    list.show(eventPages(ask));
    ask.mockReturnValueOnce(fault);
    list.loadMore();
    expect([list.status(), idsOf(list)]).toEqual(['failed', ['page 0']]);
    list.loadMore();
    expect(idsOf(list)).toEqual(['page 0', 'page 1']);
  });

  it('reads again all the pages that it has', () => {
    let state = 'old';
    const list = new PagedList<EvenementRow>();
    list.show(eventPages(page => events(`${state} ${page}`)));
    list.loadMore();
    state = 'new';
    list.refresh();
    expect(idsOf(list)).toEqual(['new 0', 'new 1']);
  });
});
