import { TranslatePipe } from '@ngx-translate/core';
import { ContentScrollbarDirective } from './directives/content-scrollbar.directive';
import { CssPropsDirective } from './directives/css-props.directive';
import { ExternalHrefDirective } from './directives/external-href.directive';
import { IfAuthenticatedDirective } from './directives/if-authenticated.directive';
import { IntersectionObserverDirective } from './directives/intersection-observer.directive';
import { SlideValueChangeDirective } from './directives/slide-value-change.directive';
import { StaggerFadeDirective } from './directives/stagger-fade.directive';
import { TooltipDirective } from './directives/tooltip.directive';
import { AnimationComponent } from './frame/animation/animation.component';
import { IconComponent } from './frame/icon/icon.component';
import { SvgIconComponent } from './frame/icon/svg-icon.component';
import { LoadingSpinnerComponent } from './frame/loading-spinner/loading-spinner.component';
import { ModalComponent } from './frame/modal/modal.component';
import { NoDataComponent } from './frame/no-data/no-data.component';
import { PageComponent } from './frame/page/page.component';
import { PoweredByLogoComponent } from './frame/powered-by-logo/powered-by-logo.component';
import { ConcatPipe } from './pipes/concat.pipe';
import { DateFormatPipe } from './pipes/date-format.pipe';
import { DateRelativePipe } from './pipes/date-relative.pipe';
import { DurationPipe } from './pipes/duration.pipe';
import { ImageDimensionsPipe } from './pipes/image-dimensions.pipe';
import { MimetypeIconPipe } from './pipes/mimetype-icon.pipe';
import { SafeUrlPipe } from './pipes/safe-url.pipe';
import { SafePipe } from './pipes/safe.pipe';

// The compiler looks for the pieces in the file that their list comes from.
export * from './directives/content-scrollbar.directive';
export * from './directives/css-props.directive';
export * from './directives/external-href.directive';
export * from './directives/if-authenticated.directive';
export * from './directives/intersection-observer.directive';
export * from './directives/slide-value-change.directive';
export * from './directives/stagger-fade.directive';
export * from './directives/tooltip.directive';
export * from './frame/animation/animation.component';
export * from './frame/icon/icon.component';
export * from './frame/icon/svg-icon.component';
export * from './frame/loading-spinner/loading-spinner.component';
export * from './frame/modal/modal.component';
export * from './frame/no-data/no-data.component';
export * from './frame/page/page.component';
export * from './frame/powered-by-logo/powered-by-logo.component';
export * from './pipes/concat.pipe';
export * from './pipes/date-format.pipe';
export * from './pipes/date-relative.pipe';
export * from './pipes/duration.pipe';
export * from './pipes/image-dimensions.pipe';
export * from './pipes/mimetype-icon.pipe';
export * from './pipes/safe-url.pipe';
export * from './pipes/safe.pipe';

/**
 * What most templates need, for a component's `imports`. Only the pieces that a template uses end up in
 * its bundle.
 */
export const SharedModule = [
  AnimationComponent,
  ConcatPipe,
  ContentScrollbarDirective,
  CssPropsDirective,
  DateFormatPipe,
  DateRelativePipe,
  DurationPipe,
  ExternalHrefDirective,
  IconComponent,
  IfAuthenticatedDirective,
  ImageDimensionsPipe,
  IntersectionObserverDirective,
  LoadingSpinnerComponent,
  MimetypeIconPipe,
  ModalComponent,
  NoDataComponent,
  PageComponent,
  PoweredByLogoComponent,
  SafePipe,
  SafeUrlPipe,
  SlideValueChangeDirective,
  StaggerFadeDirective,
  SvgIconComponent,
  TooltipDirective,
  TranslatePipe,
] as const;
