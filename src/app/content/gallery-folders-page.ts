import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { CommonUtilityService } from '../core/feedback/common-utility-service';
import { Navigator } from '../core/navigation/navigator';
import { PagedList } from '../core/report/paged-list';
import { ReportComponent, ReportRow } from '../core/report/report';
import { screenEntry } from '../core/screen/screen-entry';
import { success } from '../core/server/reply';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { PictureDirective } from '../core/widgets/picture';
import { ContentService } from './content-service';
import { galleries, type Gallery, type GalleryFolder } from './galleries';

/** The folders of a gallery, two a row. */
@Component({
  selector: 'app-gallery-folders',
  imports: [AppHeaderComponent, PictureDirective, ReportComponent, ReportRow],
  template: `
    <app-app-header [titleText]="gallery.title" [toShowTitle]="entry.labelled()" [menuButton]="true" />
    <app-report [refresher]="false" [counts]="false" [tiles]="true">
      <button *reportRow="let folder of list" type="button" class="tile" (click)="open(folder)">
        <img [appPicture]="gallery.kind === 'events' ? 'assets/event.svg' : folder.ImageUrl" instead="assets/image-placeholder.svg" alt="" />
        <strong>{{ folder.Name }}</strong>
        @if (folder.ImageCount !== undefined) {
          <small>{{ folder.ImageCount }}</small>
        }
      </button>
    </app-report>
  `,
  styleUrl: './gallery.scss',
})
export class GalleryFoldersPage {
  private readonly content = inject(ContentService);
  private readonly feedback = inject(CommonUtilityService);
  private readonly navigator = inject(Navigator);
  protected readonly gallery: Gallery = galleries[inject(ActivatedRoute).snapshot.data['gallery'] as keyof typeof galleries];

  protected readonly list = new PagedList<GalleryFolder>(() => this.load());
  protected readonly entry = screenEntry([this.gallery.labels], { load: () => this.list.restart(), once: true });

  protected open(folder: GalleryFolder): void {
    void this.navigator.forward(this.gallery.path, { [this.gallery.folder]: folder });
  }

  private async load() {
    const outcome = await this.gallery.folders(this.content);
    if (!outcome.ok) return outcome;
    const { content, message } = outcome.data;
    const keep = () => this.gallery.tells === 'both' && this.feedback.showErrorToast(message);
    return success({ rows: content, more: false, keep });
  }
}
