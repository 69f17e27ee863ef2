/*
 * Shows the introduction that the challenge module's presenter wrote, or a translated note where
 * there is none. The page state comes from the facade as a signal, and the template picks the text
 * out of it.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { GamificationFacadeService } from '../store/gamification-facade.service';

/**
 * Missing state, missing data and an empty blurb lead to the same note. The blurb's text direction
 * follows its content, not the language of the app.
 */
@Component({
  selector: 'ov-gamification-info-page',
  imports: [CompileHtmlDirective, ContentScrollbarDirective, IonContent, TranslatePipe],
  template: `
    <ion-content ovContentScrollbar>
      <div class="column">
        @if (page()?.data?.challengeModule?.presenter_blurb; as blurb) {
          <div class="card wysiwyg-content" dir="auto" [ovCompileHtml]="blurb"></div>
        } @else {
          <p class="card">{{ 'GAMIFICATION_NO_INFO' | translate }}</p>
        }
      </div>
    </ion-content>
  `,
  styleUrl: './gamification-info-page.component.scss',
})
export class GamificationInfoPageComponent {
  /**
   * Called in a field initializer because both inject and toSignal need an injection context;
   * toSignal also ends the subscription with the component.
   */
  protected readonly page = toSignal(inject(GamificationFacadeService).getGamificationPageState());
}
