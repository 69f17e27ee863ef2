/*
 * Draws one inbox entry from two records: the alert gives the title, time and content, the
 * notification gives the read and archived state. Computed values choose the text and decide
 * whether a survey or a link button follows it. The entry changes nothing itself: the card's three
 * requests are passed on to the parent, and only a link is handled here, through
 * `DeeplinkService`.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertTypeEnum } from '@core/api-model/alert.enums';
import { DeeplinkService } from '@core/modules/deeplink.service';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { AlertSurveyContainerComponent } from '../alert-survey-container/alert-survey-container.component';
import { Alert, ApiNotification } from '../alerts.models';
import { InboxCardComponent } from '../inbox-card/inbox-card.component';

/** An entry of the inbox that stands for an alert. */
@Component({
  selector: 'ov-alert-list-item',
  imports: [
    AlertSurveyContainerComponent,
    CompileHtmlDirective,
    InboxCardComponent,
    IonButton,
    TranslatePipe,
  ],
  template: `
    <ov-inbox-card
      role="article"
      [attr.aria-label]="'ALERTS_ARIA_LABEL_ITEM' | translate"
      [title]="alert().title"
      [time]="alert().start"
      [read]="notification().read"
      [archived]="notification().archived"
      [highlighted]="!notification().read && !notification().archived"
      [isMoving]="isMoving()"
      (markAsRead)="markAsRead.emit()"
      (archive)="archive.emit()"
      (unarchive)="unarchive.emit()"
    >
      <div class="text" [ovCompileHtml]="text()"></div>
      @if (surveyId(); as surveyId) {
        <ov-alert-survey-container [pollGroupId]="surveyId" />
      }
      @if (link(); as link) {
        <ion-button fill="outline" [attr.aria-description]="alert().title" (click)="open(link)">
          {{ alert().cta_button_text }}
        </ion-button>
      }
    </ov-inbox-card>
  `,
  styleUrl: './alert-list-item.component.scss',
})
export class AlertListItemComponent {
  private readonly deeplinks = inject(DeeplinkService);

  readonly alert = input.required<Alert>();
  readonly notification = input.required<ApiNotification>();
  /**
   * Set by the parent while a move is under way, and handed on to the card.
   */
  readonly isMoving = input(false);
  readonly archive = output<void>();
  readonly unarchive = output<void>();
  readonly markAsRead = output<void>();

  /**
   * The first filled text wins, from the rich one down to the short one. `||` is needed rather
   * than `??`, so that an empty text also gives way to the next.
   */
  protected readonly text = computed(() => {
    const { description_rich, description, description_short } = this.alert();
    return description_rich || description || description_short;
  });
  /**
   * Falsy for other types and without an id, which hides the survey block in the template.
   */
  protected readonly surveyId = computed(() => {
    const { alert_type, embedded_survey_id } = this.alert();
    return alert_type === AlertTypeEnum.Popup && embedded_survey_id;
  });
  /**
   * As an alert has one type, an entry shows a survey or a link button, never both. A persistent
   * alert without a deeplink gets no button.
   */
  protected readonly link = computed(() => {
    const { alert_type, deeplink_url } = this.alert();
    return alert_type === AlertTypeEnum.Persistent && deeplink_url;
  });

  protected open(link: string): void {
    this.deeplinks.handle(link);
  }
}
