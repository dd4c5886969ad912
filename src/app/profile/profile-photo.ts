import { Component, inject, model } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import pencil from 'ionicons/pencil.svg';
import { CameraService } from '../core/device/camera-service';
import { busy } from '../core/feedback/busy';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { localstorageKeys } from '../core/server/app-constants';
import { StoredSession } from '../core/state/stored-session';
import { Values } from '../core/state/values';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { PictureDirective } from '../core/widgets/picture';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { LabelService } from '../labels/label-service';
import { ProfileService } from './profile-service';
import type { ProfileRecord } from './profile-types';

/** The member's photo and name. A tap on it chooses another photo, which is stored at once. */
@Component({
  selector: 'app-profile-photo',
  imports: [IonIcon, IonSpinner, LabelNamePipe, PictureDirective],
  template: `
    <button type="button" [disabled]="isSending()" [attr.aria-label]="'Account.Fields.SelectProfileImage' | labelname" (click)="changeProfile()">
      @if (isSending()) {
        <ion-spinner name="crescent" [attr.aria-label]="'Please wait' | labelname" />
      } @else {
        <img width="96" height="96" alt="" [appPicture]="values.profilePictureUrl" />
      }
      <span><ion-icon name="pencil" aria-hidden="true" /></span>
    </button>
    <p>{{ record().MPD_Name }}</p>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--s4);
      padding: var(--s2) var(--gutter) var(--s6);
      background: var(--brand);
      color: var(--on-brand);
      text-align: center;
    }
    button {
      position: relative;
      display: grid;
      place-items: center;
      width: 96px;
      height: 96px;
      padding: 0;
      border: 0;
      border-radius: 50%;
      background: var(--on-brand-soft);
      color: var(--brand);
    }
    button:focus-visible { outline-color: var(--on-brand); }
    img { border-radius: 50%; object-fit: cover; }
    span {
      position: absolute;
      inset: auto -6px -6px auto;
      display: grid;
      place-items: center;
      width: 40px;
      height: 40px;
      border: 3px solid var(--brand);
      border-radius: 50%;
      background: var(--on-brand);
      font-size: 18px;
    }
    p { font: var(--t-head); overflow-wrap: anywhere; }
  `,
})
export class ProfilePhotoComponent {
  private readonly camera = inject(CameraService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly profile = inject(ProfileService);
  private readonly session = inject(StoredSession);
  protected readonly values = inject(Values);

  readonly record = model.required<ProfileRecord>();
  protected readonly isSending = busy();

  constructor() {
    addIcons({ pencil });
  }

  protected async changeProfile(): Promise<void> {
    const picture = await this.camera.choosePicture({ header: this.labels.getLanguageResoureString('Account.Fields.SelectProfileImage') });
    if (picture.ok) await this.uploadProfileImage(picture.data);
    else this.feedback.showErrorToast(picture.text);
  }

  private async uploadProfileImage(picture: File): Promise<void> {
    const stored = await this.isSending.during(() => this.profile.uploadProfileImage(picture, this.record().Id ?? 0));
    if (!stored) return;
    if (!stored.ok) return this.feedback.showErrorToast(stored.text);
    // The server may keep the address for every photo
    const fresh = `${stored.data}?t=${Date.now()}`;
    this.record.update((record) => ({ ...record, ProfilePictureUrl: stored.data }));
    this.values.profilePictureUrl = fresh;
    this.session.note(localstorageKeys.memProfuilePictureUrl, fresh);
    this.feedback.showSuccessToast('Your image uploaded successfully.');
  }
}
