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

/** Lets the member choose a place on the map. */
@Service()
export class LocationPicker {
  private readonly dialogs = inject(Dialogs);

  /** Undefined when none was chosen: the form keeps what it has. */
  choose(question: LocationQuestion = {}): Promise<Place | undefined> {
    return this.dialogs.open<Place>(import('./select-location-page').then((file) => file.SelectLocationPage), question);
  }
}
