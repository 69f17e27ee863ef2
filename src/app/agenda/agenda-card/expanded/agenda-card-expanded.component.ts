import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { PersonIconComponent } from '@ui/person/person-icon/person-icon.component';
import { PersonPopoverDirective } from '@ui/person/person-popover/person-popover.directive';
import { PersonRowDirective } from '@ui/person/person-popover/person-row.directive';
import { limitProfileText } from '@ui/pipes/attendee-text.pipe';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { AgendaCardFeatures, ExpandedSession, SessionPerson } from '../../agenda.models';

/** The speakers and documents of an opened card. */
@Component({
  selector: 'ov-agenda-card-expanded',
  imports: [
    IconComponent,
    ImageDimensionsPipe,
    PersonIconComponent,
    PersonPopoverDirective,
    PersonRowDirective,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './agenda-card-expanded.component.html',
  styleUrl: './agenda-card-expanded.component.scss',
})
export class AgendaCardExpandedComponent {
  readonly expandedSession = input.required<ExpandedSession>();
  readonly enabledFeatures = input.required<AgendaCardFeatures>();

  protected nameOf({ title, first_name, last_name }: SessionPerson): string {
    return limitProfileText([title, first_name, last_name].filter(Boolean).join(' '));
  }
}
