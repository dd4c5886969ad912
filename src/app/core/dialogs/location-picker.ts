import { inject, Service } from '@angular/core';
import type { Place } from '../device/location-service';
import { Dialogs } from './dialogs';

/** Where the map opens: without `toShowMap` and both coordinates, at the place where the member is. */
export interface LocationQuestion {
  toShowMap?: boolean;
  Latitude?: number | string | null;
  Longitude?: number | string | null;
  address?: string | null;
}

/** Without coordinates the form keeps those that it has. */
export type ChosenPlace = Pick<Place, 'Address'> & Partial<Place>;

/** Lets the member choose a place on the map. */
@Service()
export class LocationPicker {
  private readonly dialogs = inject(Dialogs);

  /** Undefined when none was chosen: the form keeps what it has. */
  choose(question: LocationQuestion = {}): Promise<ChosenPlace | undefined> {
    return this.dialogs.open<ChosenPlace>(import('./select-location-page').then((file) => file.SelectLocationPage), question);
  }
}
