/*
 * Shows a map with one draggable marker and closes with the chosen address, together with
 * coordinates where a spot is known. Entering the view either shows the given spot or asks the
 * phone where it is; both of these, and a search, pass through `show`, which creates the map and
 * marker once and then moves them. After locating or dragging, `getAddressFromCoords` looks the
 * address up. Answers can arrive late, so the shared `spot` is compared by reference to tell
 * whether the marker has moved since, and `line` to tell whether the member has typed.
 */
import { Component, DestroyRef, type ElementRef, inject, input, linkedSignal, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import close from 'ionicons/close.svg';
import locateOutline from 'ionicons/locate-outline.svg';
import location from 'ionicons/location.svg';
import locationOutline from 'ionicons/location-outline.svg';
import { divIcon, map, type Map, marker, type Marker, tileLayer } from 'leaflet';
import { mapTiles } from '../../../../settings/local.json';
import { LabelGroup } from '../../labels/label-group';
import { LabelNamePipe } from '../../labels/label-name-pipe';
import { LocationService, type Place } from '../device/location-service';
import { isIos, isPhone } from '../device/phone';
import { busy } from '../feedback/busy';
import { TextFieldComponent } from '../forms/text-field';
import { screenEntry } from '../screen/screen-entry';
import { Values } from '../state/values';
import { ActionsComponent } from '../widgets/actions';
import { addIcons, IonIcon } from '../widgets/icons';
import { Dialogs } from './dialogs';
import type { ChosenPlace, LocationQuestion } from './location-picker';
import { PhoneTiles } from './phone-tiles';

type Spot = Pick<Place, 'Latitude' | 'Longitude'>;

/** Only shown: nobody has chosen it. */
const defaultCentre: Spot = { Latitude: 18.5259, Longitude: 73.861 };
const thanks = '&copy; <a href="https://www.openstreetmap.org/copyright" target="_blank" rel="noopener">OpenStreetMap</a> contributors';

/** A map on which the member puts a marker on an address. Open it with `LocationPicker`. */
@Component({
  selector: 'app-select-location',
  imports: [ActionsComponent, IonButton, IonButtons, IonContent, IonHeader, IonIcon, IonSearchbar, IonSkeletonText, IonSpinner, IonToolbar, LabelNamePipe, TextFieldComponent],
  encapsulation: ViewEncapsulation.None,
  template: `
    <ion-header>
      <ion-toolbar>
        @if (entry.ready()) {
          @if (isPhone()) {
            <ion-searchbar [placeholder]="'Location.label.placeholder' | labelname" (ionChange)="search($event.detail.value)" />
          }
        } @else {
          <ion-skeleton-text />
        }
        <ion-buttons slot="end">
          <ion-button [attr.aria-label]="'Close' | labelname" (click)="close()"><ion-icon slot="icon-only" name="close" aria-hidden="true" /></ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content [scrollY]="false">
      <div #ground class="map"></div>
      @if (entry.ready() && isPhone()) {
        <button type="button" class="here" (click)="getCurrentLocation()">
          @if (locating()) {
            <ion-spinner name="crescent" aria-hidden="true" />
          } @else {
            <ion-icon name="locate-outline" aria-hidden="true" />
          }
          {{ 'Location.Title.selectCurrentLocation' | labelname }}
        </button>
      }
    </ion-content>
    <div class="band place">
      <ion-icon name="location-outline" aria-hidden="true" />
      @if (entry.ready()) {
        <app-text-field [(value)]="line" [placeholder]="'Account.YourAddress' | labelname" />
      } @else {
        <ion-skeleton-text />
      }
      <p class="heard" role="status">{{ foundAddress() }}</p>
    </div>
    <app-actions>
      @if (entry.ready()) {
        <ion-button (click)="continueAddress()">{{ 'Location.btn.continue' | labelname }}</ion-button>
      } @else {
        <ion-skeleton-text />
      }
    </app-actions>
  `,
  styleUrl: './select-location-page.scss',
})
export class SelectLocationPage {
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogs = inject(Dialogs);
  private readonly locations = inject(LocationService);
  private readonly site = inject(Values).BaseURL;
  private readonly ground = viewChild.required<ElementRef<HTMLElement>>('ground');
  protected readonly entry = screenEntry([LabelGroup.selectLocation], { when: 'told' });
  protected readonly foundAddress = signal('');
  /** Where the map knows no address, as in a browser, the member types it. */
  protected readonly line = linkedSignal(() => this.foundAddress());
  protected readonly locating = busy();
  /** A browser neither tells where it is nor finds a place. */
  protected readonly isPhone = isPhone;
  /**
   * Holds the very object `defaultCentre` until something is chosen: `continueAddress` recognises
   * that by reference, so an equal copy would count as a choice.
   */
  private spot: Spot = defaultCentre;
  private map?: Map;
  private marker?: Marker;

  readonly toShowMap = input<LocationQuestion['toShowMap']>();
  readonly Latitude = input<LocationQuestion['Latitude']>();
  readonly Longitude = input<LocationQuestion['Longitude']>();
  readonly address = input<LocationQuestion['address']>();

  constructor() {
    addIcons({ close, locateOutline, location, locationOutline });
    // The map may never have been created, as when the page closes before the first location
    // arrives.
    this.destroyRef.onDestroy(() => this.map?.remove());
    void this.entry.enter();
  }

  /** The map measures its ground, which has to stand still by then. */
  ionViewDidEnter(): void {
    // A missing input becomes `NaN`, which the test below takes for absent; a coordinate of
    // exactly 0 counts as absent too. The pair 18.5 and 73.8 is shown, 18.5 alone is not.
    const given = { Latitude: Number(this.Latitude()), Longitude: Number(this.Longitude()) };
    // Set before locating starts, because `getCurrentLocation` remembers the line as it stands
    // then and replaces it only if it is unchanged.
    this.foundAddress.set(this.address() ?? '');
    if (this.toShowMap() && given.Latitude && given.Longitude) this.show(given);
    else void this.getCurrentLocation();
  }

  /** A phone that does not tell leaves the marker where it is, with the address that belongs to it. */
  protected async getCurrentLocation(): Promise<void> {
    // Read before the wait: what is typed while the phone is locating then differs from it and is
    // kept.
    const before = this.line();
    const here = await this.locating.during(() => this.locations.getUserCurrentLocation());
    // Without an answer, the default centre appears only when no map exists yet. A tap during a
    // running request also gets undefined from `during`, and so moves nothing once the map is
    // there.
    if (here || !this.map) this.show(here ?? defaultCentre);
    if (here) await this.getAddressFromCoords(before);
  }

  protected async search(text?: string | null): Promise<void> {
    const place = text && (await this.locations.findPlace(text));
    if (!place) return;
    this.foundAddress.set(place.Address);
    this.show(place);
  }

  protected continueAddress(): void {
    // An untouched default centre is left out, and spreading undefined adds nothing: a typed "Main
    // Road" then closes with an `Address` alone. Otherwise `Address` comes last, so the edited
    // line wins over the address inside a looked-up place.
    const spot = this.spot === defaultCentre ? undefined : this.spot;
    const Address = this.line().trim();
    void this.dialogs.close(Address ? ({ ...spot, Address } satisfies ChosenPlace) : undefined);
  }

  protected close(): void {
    void this.dialogs.close();
  }

  private show(spot: Spot): void {
    // Callers may arrive here after waiting. Once the page is destroyed its cleanup has run, and a
    // map created now would stay behind.
    if (this.destroyRef.destroyed) return;
    this.spot = spot;
    const centre: [number, number] = [spot.Latitude, spot.Longitude];
    this.map ??= this.newMap();
    this.map.setView(centre, 13);
    this.marker ??= this.newMarker(this.map);
    this.marker.setLatLng(centre);
  }

  private newMap(): Map {
    const options = { attribution: thanks };
    const tiles = isIos() ? new PhoneTiles(mapTiles, options, this.site) : tileLayer(mapTiles, options);
    const ground = map(this.ground().nativeElement).addLayer(tiles);
    ground.attributionControl.setPrefix(false);
    return ground;
  }

  private newMarker(on: Map): Marker {
    // The anchor is half the width across, 22 of 44, and 2 pixels above the lower edge, so that
    // this point of the icon lies on the coordinate.
    const icon = divIcon({ className: 'pin', html: '<ion-icon name="location" aria-hidden="true"></ion-icon>', iconSize: [44, 44], iconAnchor: [22, 42] });
    const pin = marker([0, 0], { icon, draggable: true, keyboard: false });
    pin.on('dragend', () => {
      // After scrolling around the world a longitude can exceed 180; `wrap` turns 433.861 back
      // into 73.861.
      const { lat, lng } = pin.getLatLng().wrap();
      this.spot = { Latitude: lat, Longitude: lng };
      void this.getAddressFromCoords();
    });
    return pin.addTo(on);
  }

  /** Changes nothing when the phone knows no address there, or when the marker has moved on meanwhile. What was typed meanwhile stays. */
  private async getAddressFromCoords(before = this.line()): Promise<void> {
    // Remembers the object, not its numbers: dragging assigns a new one, so a late answer for an
    // earlier spot is recognised and dropped.
    const { spot } = this;
    const place = await this.locations.getAddressFromLatLon(spot);
    if (!place || spot !== this.spot) return;
    this.spot = place;
    // If the line read "A" when the lookup began and reads "A, 2nd floor" now, the text stays
    // while the spot is still updated.
    if (this.line() === before) this.foundAddress.set(place.Address);
  }
}
