/*
 * Ties the agenda's routes to its store and effects. The list is the default page, and a session's
 * page takes the session's id from the address.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { AgendaModuleComponent } from './agenda-module-page/agenda-module.component';
import { AgendaModuleEffects } from './store/agenda-module.effects';
import { AgendaStoreModule } from './store/agenda-store.module';

/**
 * The empty path needs the full match: as a prefix it would match session addresses too.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: 'list' },
      // The page itself decides what gets the focus: its address changes while people use it.
      { path: 'list', component: AgendaModuleComponent, data: { focusMainOnNavigate: false } },
      {
        path: 'session/:sessionId',
        // Loaded on the first visit to a session's address, not along with the list.
        loadChildren: async () =>
          (await import('./session-page/session-details-page.module')).SessionDetailsPageModule,
      },
    ]),
    AgendaStoreModule,
    EffectsModule.forFeature([AgendaModuleEffects]),
  ],
})
export class AgendaModule {}
