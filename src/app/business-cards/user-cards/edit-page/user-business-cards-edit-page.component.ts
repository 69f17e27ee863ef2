/*
 * Runs the page on which users edit their own card. The saved design from the store becomes a
 * form, and the form's value comes back as the draft signal, on which saving depends. The settings
 * supply the background choices. The page calls no API itself: loading and saving go out as
 * actions, and it also announces when it opens and closes, which the effects need to load its data
 * and to redirect after a save only while it is open.
 */
import { Component, computed, inject, OnDestroy, viewChildren } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { ImageUploadPickerComponent } from '@ui/upload/image-upload-picker/image-upload-picker.component';
import { BusinessCardDesign } from '../../business-cards.models';
import { MyBusinessCardComponent } from '../../my-card/my-business-card.component';
import { BusinessCardsFacadeService } from '../../store/business-cards-facade.service';
import {
  CardWrites,
  UserBusinessCardsEditPageActions as EditActions,
} from '../store/user-business-cards.actions';
import { UserBusinessCardsFacadeService } from '../store/user-business-cards-facade.service';
import { ColorPickerComponent } from './color-picker.component';
import { injectControlValue } from './control-value';
import { BusinessCardDetailOptions, BusinessCardSocialOptions, getBackgroundOptions } from './edit-options';
import { ImageSelectionPickerComponent } from './image-selection-picker.component';
import { ToggleListComponent } from './toggle-list.component';
import { UserBusinessCardsFormService } from './user-business-cards-form.service';

/** What one's card shows and how it looks, below a preview. */
@Component({
  selector: 'ov-user-business-cards-edit-page',
  imports: [
    ColorPickerComponent,
    ContentScrollbarDirective,
    ImageSelectionPickerComponent,
    ImageUploadPickerComponent,
    IonButton,
    IonContent,
    LoadFailureComponent,
    MyBusinessCardComponent,
    PageComponent,
    ToggleListComponent,
    TranslatePipe,
  ],
  templateUrl: './user-business-cards-edit-page.component.html',
  styleUrls: ['../panel.scss', './user-business-cards-edit-page.component.scss'],
})
export class UserBusinessCardsEditPageComponent implements OnDestroy {
  private readonly facade = inject(UserBusinessCardsFacadeService);
  private readonly writes = inject(RunningWritesService);
  protected readonly forms = inject(UserBusinessCardsFormService);

  private readonly pictureFields = viewChildren(ImageUploadPickerComponent);
  private readonly savedDesign = toSignal(inject(BusinessCardsFacadeService).getMyCardDesign());

  protected readonly appName = toSignal(inject(AppCoreFacadeService).getAppName());
  protected readonly settings = toSignal(this.facade.getAppBusinessCardSettings());
  protected readonly hasFailed = toSignal(this.facade.hasAppBusinessCardSettingsFailed());

  protected readonly detailOptions = BusinessCardDetailOptions;
  protected readonly socialOptions = BusinessCardSocialOptions;
  /**
   * Stays undefined until the settings are there, which the image picker takes as a sign to show
   * placeholders.
   */
  protected readonly backgroundOptions = computed(() => {
    const settings = this.settings();
    return settings && getBackgroundOptions(settings);
  });

  /**
   * Whenever savedDesign() holds another design, a fresh form is built from it, and what was
   * entered in the former one is not carried over. Anything that needs the current form has to
   * read this signal and not keep a reference.
   */
  protected readonly form = computed(() => {
    const saved = this.savedDesign();
    return saved && this.forms.generateEditForm(saved);
  });
  /**
   * Follows form() to each new instance, and is undefined as long as there is no saved design.
   */
  protected readonly draft = injectControlValue<BusinessCardDesign>(this.form);
  /**
   * The form's "valid" is not a signal. Reading draft() first is what makes this run again on each
   * edit, so that check must stay even though form() alone would tell whether there is a form. The
   * detail and social lists are both required, so emptying either one blocks saving, as do a
   * running upload and a save still under way.
   */
  protected readonly canSave = computed(
    () =>
      !!this.draft() &&
      !!this.form()?.valid &&
      !this.pictureFields().some((field) => field.uploading()) &&
      !this.writes.isRunning(CardWrites.myCard),
  );

  constructor() {
    this.facade.dispatch(EditActions.enterPage());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(EditActions.leavePage());
  }

  /**
   * Repeats the request for the settings alone; the design and one's own card are not loaded again
   * as they are by enterPage.
   */
  protected reloadSettings(): void {
    this.facade.dispatch(EditActions.getAppBusinessCardSettings());
  }

  /**
   * Only dispatches. The success effect takes care of the toast and of leaving the page, and
   * canSave() is false while the write runs.
   */
  protected save(payload: BusinessCardDesign): void {
    this.facade.dispatch(EditActions.saveMyCard({ payload }));
  }
}
