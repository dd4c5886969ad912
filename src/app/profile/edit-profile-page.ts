/*
 * Loads the member's profile into a form, checks and saves it, and puts the server's answer back
 * into the same form. Loading and saving both end in take(), which keeps the whole reply for the
 * next save and refills the form from its record. Both note the entries before they ask the
 * server, because the member can go on typing in the meantime. Faults of the form and values that
 * are already taken go through showFaults(), which picks the section to open and tells what the
 * screen does not show.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { type FieldTree, FormField, submit } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { DeviceStore } from '../core/device/device-store';
import { LocationPicker } from '../core/dialogs/location-picker';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { ChoiceFieldComponent } from '../core/forms/choice-field';
import { DateFieldComponent } from '../core/forms/date-field';
import { loadDateOfBirthPickerOptions } from '../core/forms/date-picker-options';
import { errorScroll } from '../core/forms/error-scroll';
import { errorTexts } from '../core/forms/error-texts';
import { PickerFieldComponent } from '../core/forms/picker-field';
import { relations } from '../core/forms/relations';
import { TextFieldComponent } from '../core/forms/text-field';
import { onTop } from '../core/screen/on-top';
import { screenEntry } from '../core/screen/screen-entry';
import { WaitingComponent } from '../core/screen/waiting';
import { AppApiService } from '../core/server/app-api-service';
import { failure, type Outcome, serverError, success } from '../core/server/reply';
import { Values } from '../core/state/values';
import { ActionsComponent } from '../core/widgets/actions';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { ButtonSpinnerComponent } from '../core/widgets/button-spinner';
import { FieldComponent } from '../core/widgets/field';
import { FoldingSectionComponent } from '../core/widgets/folding-section';
import { RecordRowsComponent } from '../core/widgets/record-card';
import { AppLanguageValues } from '../labels/app-language-values';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { OrderHistoryService } from '../shop/orders/order-history-service';
import { type ProfileEntries, ProfileForm } from './profile-form';
import { ProfilePhotoComponent } from './profile-photo';
import { profileRows } from './profile-rows';
import { checkAccountType } from './profile-rules';
import { ProfileService } from './profile-service';
import type { ProfileRecord, ProfileReply } from './profile-types';

/**
 * The page holds one of these at a time in open, and None stands for no open section.
 */
enum Section {
  None = -1,
  Sponsor = 1,
  Personal = 4,
  Address = 7,
  Nominee = 9,
}

/** Who the member is to the company: some of it to be changed, the rest to be read. */
@Component({
  selector: 'app-edit-profile',
  imports: [
    ActionsComponent, AppHeaderComponent, ButtonSpinnerComponent, ChoiceFieldComponent, DateFieldComponent, FieldComponent, FoldingSectionComponent,
    FormField, IonButton, IonContent, LabelNamePipe, PickerFieldComponent, ProfilePhotoComponent, RecordRowsComponent, TextFieldComponent,
    WaitingComponent,
  ],
  templateUrl: './edit-profile-page.html',
})
export class EditProfilePage {
  private readonly addresses = inject(OrderHistoryService);
  private readonly api = inject(AppApiService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly isOnTop = onTop();
  private readonly labels = inject(AppLanguageValues);
  private readonly map = inject(LocationPicker);
  private readonly profile = inject(ProfileService);
  private readonly showFirstError = errorScroll();
  private readonly store = inject(DeviceStore);
  private readonly values = inject(Values);
  /** What came around the record; it goes back with it. */
  private reply: ProfileReply = {};

  protected readonly form = new ProfileForm();
  protected readonly entry = screenEntry([LabelGroup.MemDetailComman, LabelGroup.Signup], { load: (run) => this.getMyProfile(run) });
  protected readonly section = Section;
  protected readonly open = signal(Section.Sponsor);
  protected readonly rows = profileRows((key) => this.textOf(key));
  /**
   * A row without a when is left out: the missing function gives undefined, which the filter takes
   * as false.
   */
  protected readonly lockedNominee = computed(() => this.rows.nominee.filter(({ when }) => when?.(this.form.record())));
  protected readonly birthDates = loadDateOfBirthPickerOptions();
  protected readonly relations = relations;
  protected readonly errors = {
    birthDate: errorTexts(this.form.fields.personal.birthDate()),
    street2: errorTexts(this.form.fields.address.StreetAddress2()),
    country: errorTexts(this.form.fields.address.place.CountryId()),
    state: errorTexts(this.form.fields.address.place.StateProvinceId()),
    city: errorTexts(this.form.fields.address.place.CityId()),
  };

  /**
   * With Address open, toggling Address gives None, while toggling Nominee moves straight to
   * Nominee.
   */
  protected toggle(section: Section): void {
    this.open.update((open) => (open === section ? Section.None : section));
  }

  protected toUpperCase(): void {
    this.form.fields.personal.gstCode().value.update((number) => number.toUpperCase());
  }

  /**
   * An arrow function in a field keeps its this when it is passed on as a value. The map starts
   * from the entered spot, and the entered street is written after it so that it wins over an
   * address inside the spot.
   */
  protected readonly selectLocation = async () => {
    const { StreetAddress2, spot } = this.form.entered().address;
    const place = await this.map.choose({ toShowMap: true, ...spot, address: StreetAddress2 });
    // Without a chosen place the form stays as it was.
    if (!place) return;
    const { Address, ...chosen } = place;
    // Works on the address as it is now, so other fields changed while the map was open are kept.
    // Within spot, only the values that came with the place are replaced.
    this.form.fields.address().value.update((address) => ({ ...address, StreetAddress2: Address, spot: { ...address.spot, ...chosen } }));
  };

  protected async saveProfileData(): Promise<void> {
    // By now it may be free
    this.form.taken.set('');
    // Runs save() only if the form has no faults; otherwise showFaults() has its turn.
    await submit(this.form.fields, { action: () => this.save(), onInvalid: () => this.showFaults() });
  }

  /** The countries come with an empty address; without it those of the record have to do. */
  private async getMyProfile(run: AbortSignal): Promise<Outcome<void>> {
    const asked = this.form.entered();
    // The two requests run side by side. Only the profile decides whether loading succeeds.
    const [profile, address] = await Promise.all([this.profile.getMyProfileData(), this.addresses.getAddAddressModel()]);
    // An aborted run must not write into the form or the shared values, so it ends before the
    // first of them is touched.
    if (run.aborted) return success(undefined);
    const record = profile.ok ? profile.data.customerInfoModel?.[0] : undefined;
    // A good reply without a record counts as a server error; a failed reply is passed on
    // unchanged.
    if (!profile.ok || !record) return profile.ok ? failure(serverError) : profile;
    // Only a refusal is told. Any other failure of the address goes on silently with the countries
    // of the record.
    if (!address.ok && address.refused) this.feedback.showFailure(address);
    // The countries are offered before take() fills the form. An empty list from the address is
    // still used, since only a missing one leads to the record's own.
    this.form.place.offer((address.ok && address.data.Address?.AvailableCountries) || (record.AvailableCountries ?? []));
    this.values.isDataLoadedOnPage = true;
    this.values.profilePictureUrl = record.ProfilePictureUrl ?? '';
    this.take(profile.data, record, asked);
    return success(undefined);
  }

  private async save(): Promise<void> {
    const asked = this.form.entered();
    // The fault is held back until the check for taken values is done, so a taken value is told
    // first.
    const { record, fault } = checkAccountType(this.form.complete());
    const taken = await this.profile.findTaken(record);
    if (!taken.ok) return this.feedback.showErrorToast(taken.text);
    if (taken.data) {
      // Has to be set before showFaults(), which reads its faults from the form and returns at
      // once if there are none.
      this.form.taken.set(taken.data);
      return this.showFaults();
    }
    if (fault) return this.feedback.showErrorToast(this.textOf(fault));
    // The record comes as the first item of a list but goes back as a single object, which
    // replaces that list in the kept reply.
    const reply = await this.profile.postUpdateProfile({ ...this.reply, customerInfoModel: record });
    if (!reply.ok) return this.feedback.showErrorToast(reply.text.replaceAll('\n', ' '));
    this.feedback.showSuccessToast(this.textOf('account.fields.profile.update.message'));
    // If the answer carries no record, the one just sent fills the form.
    this.take(reply.data, reply.data.customerInfoModel?.[0] ?? record, asked);
  }

  private take(reply: ProfileReply, record: ProfileRecord, asked: ProfileEntries): void {
    this.reply = reply;
    this.form.fill(record, asked);
    this.values.avatar = record.ProfilePictureUrl;
    this.store.setItem('ProfileURL', record.ProfilePictureUrl ?? '');
    // Fetched with every profile, though nothing here shows them
    void this.api.getCountryCodeByTerm('');
    if (record.customerSettings?.KYCDocumentEnabled) void this.getDocuments();
  }

  private async getDocuments(): Promise<void> {
    const documents = await this.profile.getMemberKYCDocuments();
    // The answer may come after the member has moved on, so a failure is told only while this page
    // is on top. The documents themselves are not used here.
    if (!documents.ok && this.isOnTop()) this.feedback.showFailure({ text: documents.text, refused: true });
  }

  /** Opens the first section with a fault. What has no field on the screen is told. */
  private showFaults(): void {
    const { fields, shows } = this.form;
    const faults = fields().errorSummary();
    if (!faults.length) return;
    const hasFault = (group: FieldTree<unknown>) => group().errorSummary().length > 0;
    // Personal comes first, so faults in both Personal and Address open Personal. Next come faults
    // of the form as a whole, which errors() gives without those of the fields below it; they
    // belong to no section, so all are closed.
    this.open.set(
      hasFault(fields.personal) ? Section.Personal
      : fields().errors().length ? Section.None
      : hasFault(fields.address) ? Section.Address
      : Section.Nominee,
    );
    // Only the last part of the field's name counts: a name ending in ".address.CityId" is looked
    // up as "CityId". A name without a dot is used whole, as lastIndexOf then gives -1 and the
    // slice starts at 0.
    const isShown = (name: string) => !!(shows() as Record<string, unknown>)[name.slice(name.lastIndexOf('.') + 1)];
    const unseen = faults.filter(({ fieldTree }) => !isShown(fieldTree().name())).map(({ message = '' }) => this.textOf(message));
    void this.feedback.showErrorToasts(unseen.join('\n'));
    this.showFirstError();
  }

  /**
   * Falls back on the key itself, so a message that is no known key is shown as it came.
   */
  private textOf(key: string): string {
    return this.labels.find(key) ?? key;
  }
}
