import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Observable, Subject } from 'rxjs';
import { AppCoreFacadeService } from './app-core-facade.service';
import { injectForOpenApp } from './app-request';
import { RunningWritesService } from './running-writes.service';

describe('RunningWritesService', () => {
  let app$: BehaviorSubject<string>;
  let writes: RunningWritesService;
  let sent: { appName: string; answer$: Subject<string> }[];
  let heard: unknown[];
  let write: () => Observable<string>;

  const listen = (outcome$: Observable<string>) =>
    outcome$.subscribe({ next: (value) => heard.push(value), error: (error) => heard.push(error) });
  const answer = (index: number) => {
    sent[index].answer$.next(`answer ${index}`);
    sent[index].answer$.complete();
  };

  beforeEach(() => {
    [app$, sent, heard] = [new BehaviorSubject('summit'), [], []];
    TestBed.overrideProvider(AppCoreFacadeService, { useValue: { getAppName: () => app$ } });
    writes = TestBed.inject(RunningWritesService);
    const forOpenApp = TestBed.runInInjectionContext(injectForOpenApp);
    write = () =>
      forOpenApp((appName) => {
        sent.push({ appName, answer$: new Subject() });
        return sent.at(-1)!.answer$;
      });
  });

  it('ignores a second press until the first is answered, also when its page was left', () => {
    listen(writes.once('like', write())).unsubscribe();
    listen(writes.once('like', write()));
    expect([sent.length, sent[0].answer$.observed, writes.isRunning('like')]).toEqual([1, true, true]);

    answer(0);
    expect(writes.isRunning('like')).toBe(false);
  });

  it('sends writes of one key in turn, past one that fails', () => {
    listen(writes.inTurn('note', write()));
    listen(writes.inTurn('note', write()));
    expect(sent).toHaveLength(1);

    sent[0].answer$.error('refused');
    expect(writes.isRunning('note')).toBe(true);
    answer(1);
    expect(heard).toEqual(['refused', 'answer 1']);
  });

  it('sends a waiting write to the app that it was meant for, and tells the next app nothing', () => {
    listen(writes.inTurn('note', write()));
    listen(writes.inTurn('note', write()));
    app$.next('fair');
    expect(writes.isRunning('note')).toBe(false);

    answer(0);
    sent[1].answer$.error('refused');
    expect([sent[1].appName, heard]).toEqual(['summit', []]);
  });
});
