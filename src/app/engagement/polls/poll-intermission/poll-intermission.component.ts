/*
 * Shows a rich HTML message, with an animation above it on completion and a button below it. An
 * empty or null message leaves out its status box. A click is only reported through
 * `navButtonClick`; the parent decides where it leads.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnimationComponent } from '@ui/frame/animation/animation.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';

/** What stands between two questions, or after the last one. */
@Component({
  selector: 'ov-poll-intermission',
  imports: [AnimationComponent, CompileHtmlDirective, IconComponent, TranslatePipe],
  template: `
    @if (completed()) {
      <ov-animation name="completed" animate.enter="ov-fade-in" />
    }
    @if (message(); as message) {
      <div role="status" dir="auto" [ovCompileHtml]="message"></div>
    }
    @if (showBackButton()) {
      <button type="button" (click)="navButtonClick.emit()">
        <span class="circle"><ov-icon [name]="navButtonIcon()" /></span>
        @if (completed()) {
          <span class="ov-visually-hidden">{{ 'POLL_CONTINUE' | translate }}</span>
        }
        {{ navButtonText() | translate }}
      </button>
    }
  `,
  styleUrl: './poll-intermission.component.scss',
})
export class PollIntermissionComponent {
  /** Rich HTML. */
  readonly message = input.required<string | null>();
  /**
   * Also puts a visually hidden text before the button's label. Label and icon stay as they are,
   * so a parent that wants others at the end sets them itself.
   */
  readonly completed = input(false);
  /** A translation key. */
  readonly navButtonText = input('CONTINUE');
  readonly navButtonIcon = input('chevron_right');
  /**
   * Without the button nothing here emits `navButtonClick`.
   */
  readonly showBackButton = input(true);
  readonly navButtonClick = output<void>();
}
