/*
 * Shows a download button with an icon and a translated label, and only reports the click: the
 * download itself is up to the component that listens.
 */
import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-personal-agenda-footer',
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" (click)="downloadClick.emit()">
      <ov-icon name="file_download" />{{ 'AGENDA_PERSONAL_DOWNLOAD' | translate }}
    </button>
  `,
  styleUrl: './personal-agenda-footer.component.scss',
})
export class PersonalAgendaFooterComponent {
  readonly downloadClick = output<void>();
}
