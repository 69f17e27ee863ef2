/*
 * Lets the person write a message and dispatches it with the card to the store, then waits for the
 * success action before closing. The draft and the running write are both found under the key
 * exchangeWrite(personId), so each recipient has their own. The person's own card and social info
 * are requested on opening.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { guardDraft } from '@core/dialogs/guard-draft';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { continueDraft, getTextDraft } from '@core/store/text-draft';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { MyBusinessCardComponent } from '../my-card/my-business-card.component';
import { BusinessCardsFacadeService } from '../store/business-cards-facade.service';
import { BusinessCardsActions, exchangeWrite } from '../store/business-cards.actions';

/** Sends one's card with a message. It stays open until the server has both. */
@Component({
  selector: 'ov-business-card-exchange-modal',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    ModalComponent,
    MyBusinessCardComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './business-card-exchange-modal.component.html',
  styleUrl: '../text-dialog.scss',
})
export class BusinessCardExchangeModalComponent implements OnInit {
  private readonly drafts = inject(DraftsService);
  private readonly facade = inject(BusinessCardsFacadeService);
  private readonly writes = inject(RunningWritesService);

  readonly personId = input.required<number>();
  readonly isCompany = input<boolean>();

  protected readonly close = injectCloseDialog();
  /**
   * A computed that holds a signal: the first call picks the draft for this person, the second
   * reads its text.
   */
  private readonly draft = computed(() => getTextDraft(this.drafts, exchangeWrite(this.personId())));
  protected readonly messageControl = new FormControl('', { nonNullable: true });
  protected readonly isSending = computed(() => this.writes.isRunning(exchangeWrite(this.personId())));

  constructor() {
    // The input personId isn't set yet in the constructor, so it is read only inside callbacks
    // that run later.
    guardDraft(() => this.draft()() !== undefined);
    this.facade.dispatch(BusinessCardsActions.getMyCardDesign());
    this.facade.dispatch(BusinessCardsActions.getSocialInfo());
    this.facade.exchangeSuccess$
      .pipe(
        filter(({ personId }) => personId === this.personId()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.close());
  }

  /**
   * The first point at which the required personId can be read, and with it the draft.
   */
  ngOnInit(): void {
    continueDraft(this.messageControl, this.draft());
  }

  protected cancel(): void {
    // Cleared before closing, because the guard set up in the constructor looks for a draft that
    // is still defined.
    this.draft().set(undefined);
    this.close();
  }

  /**
   * Doesn't close the dialog, so the message is still there if the exchange fails.
   */
  protected send(): void {
    this.facade.dispatch(
      BusinessCardsActions.exchangeBusinessCard({
        personId: this.personId(),
        isCompany: this.isCompany(),
        message: this.messageControl.value,
      }),
    );
  }
}
