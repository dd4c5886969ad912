import { inject, Service } from '@angular/core';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { LabelService } from '../../labels/label-service';
import { ownTexts } from '../../labels/own-texts';
import { failure, success, type Outcome } from '../server/reply';
import { ChosenFile, openFileDialog } from './chosen-file';
import { resolveFileAndGetSize } from './file-size';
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
}

interface PictureSize {
  /** From 0 to 100. */
  quality: number;
  targetWidth?: number;
  targetHeight?: number;
}

const unreadable = 'Not able to resolve native path.';

/** Pictures from the camera and the photo library, always as JPEG. */
@Service()
export class CameraService {
  private readonly labels = inject(LabelService);
  private readonly sheets = inject(ActionSheetController);
  private readonly text = ownTexts({
    'account.fields.actionsheet.selectpancard': 'Choose from library',
    'Account.Fields.actionsheet.opencamera': 'Take a photo',
    'Common.Cancel': 'Cancel',
  });
  private isAsking = false;

  /** Asks for the source, then for the picture. A member who chooses none leaves a failure without a text; so does the second of two taps. */
  async choosePicture(question: PictureQuestion): Promise<Outcome<ChosenFile>> {
    if (this.isAsking) return failure('');
    this.isAsking = true;
    let picture: Promise<Outcome<ChosenFile>> | undefined;
    const take = (source: PictureSource) => void (picture = question.small ? this.takePicture(source) : this.getPicture(source));
    await this.askForSource(question, take).finally(() => (this.isAsking = false));
    const taken = await picture;
    return taken?.ok ? resolveFileAndGetSize(taken.data, question.limit ?? Infinity) : (taken ?? failure(''));
  }

  takePicture(source: PictureSource): Promise<Outcome<ChosenFile>> {
    return takeOne(source, { quality: 50, targetWidth: 1200, targetHeight: 1600 });
  }

  getPicture(source: PictureSource): Promise<Outcome<ChosenFile>> {
    return takeOne(source, { quality: 100 });
  }

  private async askForSource({ header, galleryText, cameraText, cancelText }: PictureQuestion, take: (source: PictureSource) => void): Promise<void> {
    const sheet = await this.sheets.create({
      header: this.worded(header),
      buttons: [
        { text: galleryText ? this.worded(galleryText) : this.text('account.fields.actionsheet.selectpancard'), handler: () => take('gallery') },
        { text: cameraText ? this.worded(cameraText) : this.text('Account.Fields.actionsheet.opencamera'), handler: () => take('camera') },
        { text: cancelText ? this.worded(cancelText) : this.text('Common.Cancel'), role: 'cancel' },
      ],
    });
    await sheet.present();
    await sheet.onDidDismiss();
  }

  private worded(text: string): string {
    return this.labels.getLanguageResoureString(text) || text;
  }
}

async function takeOne(source: PictureSource, size: PictureSize): Promise<Outcome<ChosenFile>> {
  const taken = await (isPhone() ? takeOnPhone(source, size) : openFileDialog('image/*', source === 'camera')).catch(() => undefined);
  if (!taken) return failure('');
  try {
    return success(taken instanceof File ? await redrawn(taken, size) : await readFromPhone(taken));
  } catch {
    return failure(unreadable);
  }
}

async function takeOnPhone(source: PictureSource, size: PictureSize) {
  const { Camera } = await import('@capacitor/camera');
  return source === 'camera' ? Camera.takePhoto(size) : (await Camera.chooseFromGallery(size)).results[0];
}

async function readFromPhone({ uri = '', webPath = '' }: { uri?: string; webPath?: string }): Promise<ChosenFile> {
  const name = uri.slice(uri.lastIndexOf('/') + 1).split('?', 1)[0];
  return new ChosenFile(await (await fetch(webPath)).blob(), name, 'image/jpeg', uri);
}

/** Does what the phone's camera does: an upright JPEG that is no larger than asked. */
async function redrawn(file: File, { quality, targetWidth = Infinity, targetHeight = Infinity }: PictureSize): Promise<ChosenFile> {
  if (quality === 100 && file.type === 'image/jpeg') return new ChosenFile(file, file.name);
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, targetWidth / picture.width, targetHeight / picture.height);
  const canvas = new OffscreenCanvas(Math.round(picture.width * scale), Math.round(picture.height * scale));
  const pen = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  pen.fillStyle = 'white';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height);
  const jpeg = await canvas.convertToBlob({ type: 'image/jpeg', quality: quality / 100 });
  return new ChosenFile(jpeg, file.name.replace(/(\.\w+)?$/, '.jpeg'));
}
