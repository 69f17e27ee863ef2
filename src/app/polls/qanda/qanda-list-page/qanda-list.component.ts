import { Component, input, output } from '@angular/core';
import { QandaSession } from '@engagement/panels/qanda/qanda-panel.models';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-qanda-list',
  imports: [IconComponent],
  template: `
    <ul>
      @for (qanda of qandas(); track qanda.id) {
        <li [attr.data-row]="qanda.id">
          <button
            type="button"
            [class]="'ov-qanda-list-item-' + qanda.id"
            (click)="selectQanda.emit(qanda.id)"
          >
            <span class="badge"><ov-icon name="help" /></span>
            <bdi>{{ qanda.name }}</bdi>
          </button>
        </li>
      }
    </ul>
  `,
  styleUrl: './qanda-list.component.scss',
})
export class QandaListComponent {
  readonly qandas = input.required<QandaSession[]>();
  readonly selectQanda = output<number>();
}
