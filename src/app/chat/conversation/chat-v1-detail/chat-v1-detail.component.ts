/*
 * Shows a conversation in the first generation's look, leaving loading, sending and focus to
 * injectConversation, which gets the id as a signal.
 */
import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonHeaderComponent } from '@people/person/person-header/person-header.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { MessageFieldDirective } from '@ui/text-areas/message-field.directive';
import { ChatThreadComponent } from '../chat-thread/chat-thread.component';
import { injectConversation } from '../conversation';

@Component({
  selector: 'ov-chat-v1-detail',
  imports: [
    ChatThreadComponent,
    IonButton,
    IonSpinner,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    MessageFieldDirective,
    PersonHeaderComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './chat-v1-detail.component.html',
  styleUrl: './chat-v1-detail.component.scss',
  host: { '[class]': "'ov-chat-page-' + chatId()" },
})
export class ChatV1DetailComponent {
  /**
   * Also goes into the host's class: chat 7 gives ov-chat-page-7.
   */
  readonly chatId = input.required<number>();

  /**
   * Passes the signal itself, not its value, as a required input cannot be read yet while fields
   * are initialised. Without a second argument, this view gives the message box no length limit.
   */
  protected readonly chat = injectConversation(this.chatId);
}
