/*
 * Hands the details of an opened card to its template, together with the features that are
 * switched on. It fetches nothing itself.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { getTitledName } from '@people/person/person-name/name-parts';
import { PersonPopoverDirective } from '@people/person/person-popover/person-popover.directive';
import { OneStopDirective } from '@ui/directives/one-stop.directive';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { AgendaCardFeatures, ExpandedSession } from '../../agenda.models';

/** The speakers and documents of an opened card. */
@Component({
  selector: 'ov-agenda-card-expanded',
  imports: [
    IconComponent,
    ImageDimensionsPipe,
    PersonIconComponent,
    PersonPopoverDirective,
    OneStopDirective,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './agenda-card-expanded.component.html',
  styleUrl: './agenda-card-expanded.component.scss',
})
export class AgendaCardExpandedComponent {
  /**
   * Required and without undefined in its type, so the parent has to wait for the answer before it
   * creates this component.
   */
  readonly expandedSession = input.required<ExpandedSession>();
  readonly enabledFeatures = input.required<AgendaCardFeatures>();

  /**
   * A template reaches members of its class but not the imports of the file, so the function is
   * made a member.
   */
  protected readonly getTitledName = getTitledName;
}
