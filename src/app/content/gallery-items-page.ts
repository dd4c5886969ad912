import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import playCircle from 'ionicons/play-circle.svg';
import { FilePreview } from '../core/device/file-preview';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { writeMoment } from '../core/forms/dates';
import { Navigator } from '../core/navigation/navigator';
import { PagedList } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { PictureDirective } from '../core/widgets/picture';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { mediumMoment } from './content-records';
import { ContentService } from './content-service';
import { galleries, type Gallery, type GalleryFolder, type GalleryItem } from './galleries';

/** The events, photos or videos of one folder. */
@Component({
  selector: 'app-gallery-items',
  imports: [AppHeaderComponent, IonIcon, IonItem, IonLabel, LabelNamePipe, PictureDirective, ReportComponent, ReportRow],
  templateUrl: './gallery-items-page.html',
  styleUrl: './gallery.scss',
})
export class GalleryItemsPage {
  private readonly content = inject(ContentService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  private readonly preview = inject(FilePreview);
  protected readonly gallery: Gallery = galleries[inject(ActivatedRoute).snapshot.data['gallery'] as keyof typeof galleries];
  protected readonly folder = this.navigator.state<Record<string, GalleryFolder>>()[this.gallery.folder];

  protected readonly list = new PagedList<GalleryItem>(() => this.load());
  protected readonly entry = screenEntry([this.gallery.labels], { load: () => this.list.restart(), once: true });
  protected readonly written = (text = '') => writeMoment(text, mediumMoment);

  constructor() {
    addIcons({ playCircle });
  }

  protected open(item: GalleryItem): void {
    if (this.gallery.kind === 'events') void this.navigator.forward('/event-details', { eventData: item });
    else void this.preview.open(item.ImageUrl ?? '');
  }

  private async load() {
    if (!this.folder) return success({ rows: [] });
    const outcome = await this.gallery.items(this.content, this.folder.Id);
    if (!outcome.ok) return outcome;
    const { content, message } = outcome.data;
    const keep = () => this.gallery.tells !== 'none' && this.feedback.showErrorToast(message);
    return success({ rows: content?.PhotoAlbumList, more: false, keep });
  }
}
