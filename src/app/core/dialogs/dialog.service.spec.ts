/*
 * Runs the dialog service with an alert controller whose alert closes at once with a preset
 * result. The tests subscribe to the returned streams and check what these give, or which options
 * reach `create`. No translations are loaded, so keys come out as the texts.
 */
import { TestBed } from '@angular/core/testing';
import type { AlertOptions } from '@ionic/angular';
import { AlertController } from '@ionic/angular/alert-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { lastValueFrom, Observable, toArray } from 'rxjs';
import { DialogService } from './dialog.service';

describe('DialogService', () => {
  function setUp(result: { role?: string; data?: unknown }) {
    // A real element, because the service also calls `toggleAttribute` and `querySelector` on the
    // alert.
    const alert = Object.assign(document.createElement('div'), {
      present: async () => undefined,
      onDidDismiss: async () => result,
    });
    // The parameter is there for its type, which lets `lastCall?.[0]` be read below.
    const create = vi.fn(async (_options: AlertOptions) => alert);
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: AlertController, useValue: { create } }],
    });
    return { dialogs: TestBed.inject(DialogService), create };
  }

  const typed = { values: { password: 'secret' } };
  const empty = { values: { password: '' } };

  // The last row carries a typed password with the role `cancel`: the role alone decides.
  it.each<[string, (dialogs: DialogService) => Observable<unknown>, object, unknown[]]>([
    ['confirmed', (d) => d.showConfirm(), { role: 'confirm' }, [true]],
    ['cancelled', (d) => d.showConfirm(), { role: 'cancel' }, []],
    ['dismissed beside the dialog', (d) => d.showConfirm(), { role: 'backdrop' }, []],
    ['with a password', (d) => d.showPasswordConfirm(), { role: 'confirm', data: typed }, ['secret']],
    ['with an empty password', (d) => d.showPasswordConfirm(), { role: 'confirm', data: empty }, ['']],
    ['password cancelled', (d) => d.showPasswordConfirm(), { role: 'cancel', data: typed }, []],
  ])('answers only what was confirmed: %s', async (_case, open, result, expected) => {
    const { dialogs } = setUp(result);
    // `lastValueFrom` alone would reject when a stream ends without a value; `toArray` makes that
    // `[]`.
    expect(await lastValueFrom(open(dialogs).pipe(toArray()))).toEqual(expected);
  });

  it('asks once for a double press, and again after the answer', async () => {
    const { dialogs, create } = setUp({ role: 'confirm' });
    const confirm = () => lastValueFrom(dialogs.showConfirm().pipe(toArray()));

    // The second subscription finds the question's message still held as open and ends empty.
    // Closing releases it, so three calls create two alerts.
    expect(await Promise.all([confirm(), confirm()])).toEqual([[true], []]);
    expect(await confirm()).toEqual([true]);
    expect(create).toHaveBeenCalledTimes(2);
  });

  it('shows a server sentence as it stands, and only once somebody listens', async () => {
    const { dialogs, create } = setUp({});
    const error$ = dialogs.showError({ title: 'IGNORED', message: 'The room is full.' });
    expect(create).not.toHaveBeenCalled();

    await lastValueFrom(error$);
    expect(create.mock.lastCall?.[0]).toMatchObject({
      header: 'DIALOG_ERROR_TITLE',
      message: 'The room is full.',
      buttons: [{ text: 'DIALOG_ERROR_OK' }],
    });
  });
});
