/*
 * Walks one `TitleService` through a series of navigations and checks `document.title` after them.
 * The steps build on each other: the name and the counts left by one are what the next starts
 * from, so their order matters. The store is a mock with fixed app settings, while the router and
 * the translations are real.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { createSelector } from '@ngrx/store';
import { MockStore, provideMockStore } from '@ngrx/store/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { selectAppSettings } from '@core/store/app-core.reducer';
import { AppSettings } from '@core/store/app-settings.models';
import { registerTitleSelector } from './title-selectors';
import { TitleService } from './title.service';

/**
 * Finds nothing until the test sets the state near its end.
 */
const selectPerson = createSelector(
  (state: object) => (state as { person?: string }).person,
  (person) => person,
);

describe('TitleService', () => {
  it('names the unread, the page and the app, and keeps the last page until the next has a name', async () => {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        provideMockStore({
          selectors: [{ selector: selectAppSettings, value: { name: 'Expo' } as AppSettings }],
        }),
        provideRouter([
          { path: 'profile', data: { title: { static: 'PROFILE' } }, children: [] },
          { path: 'person', data: { title: { fromSelector: 'person' } }, children: [] },
          { path: 'untitled', children: [] },
        ]),
      ],
    });
    TestBed.inject(TranslateService).setTranslation('en', { PROFILE: 'My Profile' });
    TestBed.inject(TranslateService).use('en');
    // Must come before the navigation to `/person`, as the service looks the selector up when that
    // navigation ends.
    registerTitleSelector('person', selectPerson);
    const router = TestBed.inject(Router);
    const titles = TestBed.inject(TitleService);
    const [chats, alerts] = [new BehaviorSubject(0), new BehaviorSubject(0)];

    titles.initialise();
    // Counts may join after the start. Both begin at 0, which shows no number.
    titles.addUnreadCount(chats);
    titles.addUnreadCount(alerts);
    // No title is declared here and no earlier name exists, so the separator is left out too.
    await router.navigateByUrl('/untitled');
    expect(document.title).toBe('Expo');

    await router.navigateByUrl('/profile');
    expect(document.title).toBe('My Profile | Expo');

    await router.navigateByUrl('/person');
    // The person has no name yet, so the profile's stays; 2 + 1 gives the 3.
    chats.next(2);
    alerts.next(1);
    expect(document.title).toBe('(3) My Profile | Expo');

    // No navigation is needed: the selector is still being listened to.
    TestBed.inject(MockStore).setState({ person: 'Jane Doe' });
    expect(document.title).toBe('(3) Jane Doe | Expo');

    titles.setPageTitle('Opening');
    expect(document.title).toBe('(3) Opening | Expo');
  });
});
