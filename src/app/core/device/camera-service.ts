import { inject, Service } from '@angular/core';
import { LabelService } from '../../labels/label-service';
import { ownTexts } from '../../labels/own-texts';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { localstorageKeys } from '../server/app-constants';
import { failure, success, type Outcome } from '../server/reply';
import { ChosenFile, openFileDialog } from './chosen-file';
import { resolveFileAndGetSize } from './file-size';
import { LocalStorageService } from './local-storage-service';
import { isPhone } from './phone';

export type PictureSource = 'camera' | 'gallery';

/** The question where a picture shall come from, and what is wanted of it. Its texts may be label keys. */
export interface PictureQuestion {
  header: string;
  galleryText?: string;
  cameraText?: string;
  cancelText?: string;
  /** In megabytes. */
  limit?: number;
  /** Makes it small enough for any connection. */
  small?: boolean;
  /** Called once there is one: a large one takes seconds until it is ready. */
  chosen?: () => void;
}

interface PictureSize {
  /** From 0 to 100. */
  quality: number;
  targetWidth: number;
  targetHeight: number;
}

/** Each word can be read, and no server finds it too large. */
const full: PictureSize = { quality: 80, targetWidth: 2400, targetHeight: 3200 };
const small: PictureSize = { quality: 50, targetWidth: 1200, targetHeight: 1600 };

/** What the plugin says of a member who closes the camera or the library, and of one who does not allow them. */
const cancelled = ['OS-PLUG-CAMR-0006', 'OS-PLUG-CAMR-0020'];
const refused = ['OS-PLUG-CAMR-0003', 'OS-PLUG-CAMR-0005'];

/** Pictures from the camera and the photo library, always as JPEG. */
@Service()
export class CameraService {
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly storage = inject(LocalStorageService);
  private readonly text = ownTexts({
    'account.fields.actionsheet.selectpancard': 'Choose from library',
    'Account.Fields.actionsheet.opencamera': 'Take a photo',
    'Common.Cancel': 'Cancel',
    'app.picture.refused': 'The app may not use your camera or photos. You can allow it in the settings of your phone.',
    'app.picture.lost': 'Your phone closed the app before it had your picture. Please add it again.',
    'app.picture.unreadable': 'This picture cannot be used. Please choose another one.',
  });

  /** Asks for the source, then for the picture. A member who chooses none leaves a failure without a text; so does the second of two taps. */
  async choosePicture(question: PictureQuestion): Promise<Outcome<ChosenFile>> {
    let picture: Promise<Outcome<ChosenFile>> | undefined;
    const { chosen } = question;
    const start = (source: PictureSource) => void (picture = question.small ? this.takePicture(source, chosen) : this.getPicture(source, chosen));
    await this.askForSource(question, start);
    const taken = await picture;
    return taken?.ok ? resolveFileAndGetSize(taken.data, question.limit ?? Infinity) : (taken ?? failure(''));
  }

  takePicture(source: PictureSource, chosen?: () => void): Promise<Outcome<ChosenFile>> {
    return this.takeOne(source, small, chosen);
  }

  getPicture(source: PictureSource, chosen?: () => void): Promise<Outcome<ChosenFile>> {
    return this.takeOne(source, full, chosen);
  }

  private async takeOne(source: PictureSource, size: PictureSize, chosen?: () => void): Promise<Outcome<ChosenFile>> {
    if (isPhone()) this.storage.setLocalstorage(localstorageKeys.isTakingPicture, true);
    try {
      const picture = await take(source, size, chosen);
      return picture ? success(picture) : failure('');
    } catch (error) {
      const { code = '' } = error as { code?: string };
      if (cancelled.includes(code)) return failure('');
      return failure(this.text(refused.includes(code) ? 'app.picture.refused' : 'app.picture.unreadable'));
    } finally {
      this.storage.removeLocalstorageItem(localstorageKeys.isTakingPicture);
    }
  }

  /** For the start after the phone has closed the app behind its camera: the picture is gone, too. */
  tellLost(): void {
    this.storage.removeLocalstorageItem(localstorageKeys.isTakingPicture);
    void this.feedback.populateAlert({ message: this.text('app.picture.lost'), mustAnswer: true });
  }

  private async askForSource({ header, galleryText, cameraText, cancelText }: PictureQuestion, take: (source: PictureSource) => void): Promise<void> {
    await this.feedback.askInSheet({
      header: this.worded(header),
      buttons: [
        { text: galleryText ? this.worded(galleryText) : this.text('account.fields.actionsheet.selectpancard'), handler: () => take('gallery') },
        { text: cameraText ? this.worded(cameraText) : this.text('Account.Fields.actionsheet.opencamera'), handler: () => take('camera') },
        { text: cancelText ? this.worded(cancelText) : this.text('Common.Cancel'), role: 'cancel' },
      ],
    });
  }

  private worded(text: string): string {
    return this.labels.getLanguageResoureString(text) || text;
  }
}

async function take(source: PictureSource, size: PictureSize, chosen?: () => void): Promise<ChosenFile | undefined> {
  if (isPhone()) return takeOnPhone(source, size, chosen);
  const file = await openFileDialog('image/*', source === 'camera');
  if (file) chosen?.();
  return file && redrawn(new ChosenFile(file, file.name), size);
}

/** The camera keeps to the size. From the library a picture comes as it lies there, whatever is asked for. */
async function takeOnPhone(source: PictureSource, size: PictureSize, chosen?: () => void): Promise<ChosenFile> {
  const { Camera } = await import('@capacitor/camera');
  const { uri = '', webPath = '' } = source === 'camera' ? await Camera.takePhoto(size) : (await Camera.chooseFromGallery({})).results[0];
  chosen?.();
  const name = uri.slice(uri.lastIndexOf('/') + 1).split('?', 1)[0];
  const content = await (await fetch(webPath)).blob();
  return source === 'camera' ? new ChosenFile(content, name, 'image/jpeg', uri) : redrawn(new ChosenFile(content, name, content.type, uri), size);
}

/** Does what the phone's camera does: an upright JPEG that is no larger than asked. */
async function redrawn(file: ChosenFile, size: PictureSize): Promise<ChosenFile> {
  const isJpeg = file.type === 'image/jpeg';
  if (size === full && isJpeg && file.size < 2_000_000) return file;
  const picture = await createImageBitmap(file).catch(() => undefined);
  if (!picture && isJpeg) return file;
  if (!picture) throw new TypeError('no picture');
  const scale = Math.min(1, size.targetWidth / picture.width, size.targetHeight / picture.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  pen.fillStyle = 'white';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height);
  const jpeg = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', size.quality / 100));
  if (!jpeg) throw new TypeError('no picture');
  return new ChosenFile(jpeg, file.name.replace(/(\.\w+)?$/, '.jpeg'), jpeg.type, file.nativePath);
}
