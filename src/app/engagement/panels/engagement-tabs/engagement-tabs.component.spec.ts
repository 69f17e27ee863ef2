/*
 * Renders the tabs with the app's English texts and checks the notice in the first paragraph, for
 * two key prefixes and four tabs.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import english from '../../../../../public/assets/i18n/en.json';
import { SessionPanelTab } from '../session-panel-tab';
import { EngagementTabsComponent, PanelOwner } from './engagement-tabs.component';

it.each([
  ['AGENDA_SESSION', SessionPanelTab.Qanda, 'This session has no Q&A linked'],
  ['AGENDA_SESSION', SessionPanelTab.Feedback, 'This live stream does not have a survey linked'],
  ['ABSTRACTS_ENGAGEMENT', SessionPanelTab.Polls, 'This session has no poll linked'],
  ['ABSTRACTS_ENGAGEMENT', SessionPanelTab.Notes, 'You must be logged in to create notes'],
])('%s says on the tab %s why it is empty', async (keyPrefix, currentTab, notice) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
  // With the real file loaded, a key that is missing there fails the test, as the key would be
  // shown instead.
  TestBed.inject(TranslateService).setTranslation('en', english);
  const fixture = TestBed.createComponent(EngagementTabsComponent);
  // Notes are switched on and nothing else is set, so the other tabs have nothing to show.
  const owner: Partial<PanelOwner> = { notes_enabled: true };
  // Set by name before the first rendering, since required inputs must have a value by then.
  for (const [name, value] of Object.entries({ owner, keyPrefix, currentTab, label: 'NOTES' }))
    fixture.componentRef.setInput(name, value);
  // The notice is in the DOM only once rendering has settled.
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).querySelector('p')?.textContent).toBe(notice);
});
