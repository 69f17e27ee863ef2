/*
 * Asks for one reason out of a fixed set of radio buttons and hands it to whoever opened the
 * dialog. A choice is only kept in the chosen signal, and it is the submit button that passes it
 * to close. Closing from the header calls close without a value, even if a reason has been picked
 * by then.
 */
import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { ReportReason } from '../activity-feed.models';

/**
 * The options appear in this order. Values must differ, as the template tracks by them, and be
 * truthy, as the submit button stays disabled while chosen() is falsy.
 */
const REASONS = [
  {
    value: ReportReason.SexuallyInappropriate,
    label: 'ACTIVITY_FEED_REPORT_MENU_ITEM_SEXUALLY_INAPPROPRIATE',
  },
  { value: ReportReason.Fake, label: 'ACTIVITY_FEED_REPORT_MENU_ITEM_FAKE' },
  { value: ReportReason.Violent, label: 'ACTIVITY_FEED_REPORT_MENU_ITEM_VIOLENT' },
  { value: ReportReason.Misleading, label: 'ACTIVITY_FEED_REPORT_MENU_ITEM_MISLEADING' },
  { value: ReportReason.Spam, label: 'ACTIVITY_FEED_REPORT_MENU_ITEM_SPAM' },
  { value: ReportReason.NotSure, label: 'ACTIVITY_FEED_REPORT_MENU_ITEM_NOT_SURE' },
];

/** Closes with the chosen reason. */
@Component({
  selector: 'ov-activity-feed-report-menu',
  imports: [IonButton, ModalComponent, TranslatePipe],
  template: `
    <ov-modal header="ACTIVITY_FEED_REPORT_MENU_TITLE" (closeClicked)="close()">
      <div class="scroll">
        <fieldset>
          <legend>{{ 'ACTIVITY_FEED_REPORT_MENU_SUBTITLE' | translate }}</legend>
          @for (reason of reasons; track reason.value) {
            <label>
              <input type="radio" name="reason" (change)="chosen.set(reason.value)" />
              {{ reason.label | translate }}
            </label>
          }
        </fieldset>
      </div>
      <ion-button expand="block" [disabled]="!chosen()" (click)="close(chosen())">
        {{ 'ACTIVITY_FEED_REPORT_MENU_SUBMIT' | translate }}
      </ion-button>
    </ov-modal>
  `,
  styleUrl: './activity-feed-report-menu.component.scss',
})
export class ActivityFeedReportMenuComponent {
  protected readonly close = injectCloseDialog<ReportReason>();
  protected readonly reasons = REASONS;
  /**
   * Undefined until the first change of a radio button. From then on it can change but not become
   * empty again.
   */
  protected readonly chosen = signal<ReportReason | undefined>(undefined);
}
