/*
 * A menu page with the member's picture and name on top and four links below. The top part comes
 * straight from the shared values and is there at once, while the links wait for their labels
 * behind a skeleton list. Tapping a link passes its path and state to the navigator; the page
 * itself loads no profile and changes nothing.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import heartOutline from 'ionicons/heart-outline.svg';
import listOutline from 'ionicons/list-outline.svg';
import locationOutline from 'ionicons/location-outline.svg';
import personOutline from 'ionicons/person-outline.svg';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { Values } from '../core/state/values';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { addIcons, IonIcon } from '../core/widgets/icons';
import { PictureDirective } from '../core/widgets/picture';
import { SkeletonListComponent } from '../core/widgets/skeleton-list';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';

/** Leads to what a member keeps here: profile, addresses, wishes and orders. */
@Component({
  selector: 'app-my-profile',
  imports: [AppHeaderComponent, IonContent, IonIcon, IonItem, IonList, LabelNamePipe, PictureDirective, SkeletonListComponent],
  template: `
    <app-app-header titleText="Account.CustomerInfo" [toShowTitle]="entry.ready()" [menuButton]="true" />
    <ion-content>
      <section>
        <img width="96" height="96" alt="" [appPicture]="picture" />
        <h2>{{ values.isLoggedIn ? values.fullName : 'Welcome, Guest' }}</h2>
        @if (values.isLoggedIn && values.username) {
          <p class="code">({{ values.username }})</p>
        }
      </section>
      @if (entry.ready()) {
        <ion-list>
          @for (link of links; track link.path) {
            <ion-item button [detail]="true" (click)="navigator.forward(link.path, link.state)">
              <ion-icon slot="start" aria-hidden="true" [name]="link.icon" />{{ link.label | labelname }}
            </ion-item>
          }
        </ion-list>
      } @else {
        <app-skeleton-list [count]="4" />
      }
    </ion-content>
  `,
  styles: `
    section {
      display: grid;
      justify-items: center;
      padding: var(--s2) var(--gutter) var(--s6);
      background: var(--brand);
      color: var(--on-brand);
      text-align: center;
      overflow-wrap: anywhere;
    }
    img { margin-bottom: var(--s4); border-radius: 50%; background: var(--on-brand-soft); object-fit: cover; }
    h2 { font: var(--t-head); }
    p { color: var(--on-brand-soft); }
  `,
})
export class MyProfilePage {
  /**
   * Not private, because the template calls it directly when a link is tapped.
   */
  protected readonly navigator = inject(Navigator);
  /**
   * The signed-in member's name, user name and picture address. For a guest the template writes a
   * fixed greeting, and the line with the user name is left out.
   */
  protected readonly values = inject(Values);

  /**
   * Supplies labels only, as no load function is given. Its ready state switches from the skeleton
   * to the links.
   */
  protected readonly entry = screenEntry([LabelGroup.Signup], { once: true });
  /**
   * Four rows, the same number as the skeleton shows, so the list keeps its length when the labels
   * arrive. The path is also the key by which the template tracks a row, so no two rows may share
   * one. Each icon name needs its counterpart in the constructor below.
   */
  protected readonly links = [
    { label: 'account.myprofileeditprofile', icon: 'person-outline', path: '/edit-profile', state: {} },
    { label: 'address.title.myaddress', icon: 'location-outline', path: 'my-address', state: {} },
    { label: 'app.account.myprofile.wishlist', icon: 'heart-outline', path: 'wishlist', state: { showBack: true } },
    { label: 'app.order.title', icon: 'list-outline', path: 'order-list', state: { showBack: true } },
  ];

  constructor() {
    // One import for each icon named in the links; a new link with another icon needs an entry
    // here too.
    addIcons({ heartOutline, listOutline, locationOutline, personOutline });
  }

  /**
   * A getter, so it is worked out anew whenever the template is checked and follows signing in and
   * out.
   */
  protected get picture(): string {
    const { isLoggedIn, profilePictureUrl } = this.values;
    // The address can be the word "null" as text, which is not empty and would otherwise be
    // requested as a picture. That case and a guest both end up without an address, as does a
    // member who has none stored.
    return isLoggedIn && profilePictureUrl !== 'null' ? profilePictureUrl : '';
  }
}
