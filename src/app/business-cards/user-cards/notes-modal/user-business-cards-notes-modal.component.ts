/*
 * Lets the user write notes on one contact and sends them off as a contact update. The text is
 * tied to a draft in the drafts service, stored under the same contact-specific key by which the
 * running write is looked up. Saving doesn't close the dialog; the success event for this contact
 * does. Cancelling throws the draft away and closes at once.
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
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { UserBusinessCardsFacadeService } from '../store/user-business-cards-facade.service';
import { CardWrites, UserBusinessCardsPageActions } from '../store/user-business-cards.actions';
import { BusinessCardRequest } from '../user-business-cards.models';

/** One's notes on a contact. It stays open until the server has them. */
@Component({
  selector: 'ov-user-business-cards-notes-modal',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    ModalComponent,
    PersonNameComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './user-business-cards-notes-modal.component.html',
  styleUrl: '../../text-dialog.scss',
})
export class UserBusinessCardsNotesModalComponent implements OnInit {
  private readonly drafts = inject(DraftsService);
  private readonly facade = inject(UserBusinessCardsFacadeService);
  private readonly writes = inject(RunningWritesService);

  readonly contact = input.required<BusinessCardRequest>();

  protected readonly close = injectCloseDialog();
  /**
   * Yields the draft's own writable signal, hence the double call draft()() to read its value.
   */
  private readonly draft = computed(() => getTextDraft(this.drafts, CardWrites.notes(this.contact().id)));
  protected readonly notesControl = new FormControl('', { nonNullable: true });
  protected readonly isSaving = computed(() => this.writes.isRunning(CardWrites.notes(this.contact().id)));

  constructor() {
    // Passed as a function because the required contact input has no value yet while the
    // constructor runs.
    guardDraft(() => this.draft()() !== undefined);
    // Updates of other contacts come through the same stream, so they are filtered out by id.
    // takeUntilDestroyed() without an argument needs an injection context, which is why the
    // subscription is made in the constructor.
    this.facade.updateContactSuccess$
      .pipe(
        filter(({ contact }) => contact.id === this.contact().id),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.close());
  }

  /**
   * The draft's key and the saved notes both come from the contact input, which can be read here
   * at the earliest.
   */
  ngOnInit(): void {
    continueDraft(this.notesControl, this.draft(), this.contact().notes);
  }

  protected cancel(): void {
    // Has to come before closing, so that the condition given to guardDraft is already false by
    // then.
    this.draft().set(undefined);
    this.close();
  }

  /**
   * Closing is left to the subscription above, so the text stays on screen if no success arrives.
   */
  protected save(): void {
    const update = { notes: this.notesControl.value };
    this.facade.dispatch(UserBusinessCardsPageActions.updateContact({ id: this.contact().id, update }));
  }
}
