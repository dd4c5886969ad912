import { inject, Service } from '@angular/core';
import type { Address, NativeGeocoderPlugin } from '@capgo/nativegeocoder';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { isIos, isPhone } from './phone';

/** A spot on the map and the address that belongs to it. */
export interface Place {
  Latitude: number;
  Longitude: number;
  Address: string;
}

type Spot = Omit<Place, 'Address'>;

/** Where the phone is, and which address belongs to a spot. A browser knows neither. */
@Service()
export class LocationService {
  private readonly feedback = inject(CommonUtilityService);

  /** Answers undefined when the phone does not tell; the member then knows why. */
  async getUserCurrentLocation(): Promise<Spot | undefined> {
    if (!isPhone()) return undefined;
    const { Geolocation } = await import('@capacitor/geolocation');
    const held = await Geolocation.checkPermissions().catch(() => undefined);
    if (!held) return openLocationSettings();
    const asks = held.location !== 'granted' && held.coarseLocation !== 'granted';
    try {
      const { location, coarseLocation } = asks ? await Geolocation.requestPermissions() : held;
      if (location !== 'granted' && coarseLocation !== 'granted') {
        if (location === 'denied') this.feedback.showErrorToast('Permission denied');
        if (location === 'prompt' && !isIos()) this.feedback.showErrorToast('Permission not requested');
        return undefined;
      }
      const { coords } = await Geolocation.getCurrentPosition({ timeout: 5000, enableHighAccuracy: true });
      return { Latitude: coords.latitude, Longitude: coords.longitude };
    } catch (error) {
      const { message, code } = error as { message: string; code: string };
      if (!asks && !isIos()) this.feedback.showErrorToast(`${message} (${code})`);
      return undefined;
    }
  }

  /** The phone may know several places there; one with a quarter is the most exact. */
  async getAddressFromLatLon({ Latitude, Longitude }: Spot): Promise<Place | undefined> {
    const request = { latitude: Latitude, longitude: Longitude, useLocale: false, maxResults: 5 };
    const found = await askGeocoder((geocoder) => geocoder.reverseGeocode(request));
    const place = found.find(({ subLocality }) => subLocality) ?? found.at(0);
    return place && placeOf(place);
  }

  async findPlace(text: string): Promise<Place | undefined> {
    const [place] = await askGeocoder((geocoder) => geocoder.forwardGeocode({ addressString: text, maxResults: 1 }));
    return place && placeOf(place);
  }
}

async function askGeocoder(ask: (geocoder: NativeGeocoderPlugin) => Promise<{ addresses: Address[] }>): Promise<Address[]> {
  if (!isPhone()) return [];
  const { NativeGeocoder } = await import('@capgo/nativegeocoder');
  return ask(NativeGeocoder).then(({ addresses }) => addresses, () => []);
}

function placeOf({ latitude, longitude, ...place }: Address): Place {
  const parts = [place.subLocality, place.subThoroughfare, place.thoroughfare, place.locality, place.administrativeArea, place.countryName];
  return { Latitude: latitude, Longitude: longitude, Address: parts.filter(Boolean).join(', ') };
}

/** An iPhone lets an app open only the app's own settings. */
async function openLocationSettings(): Promise<undefined> {
  const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings');
  await NativeSettings.open({ optionAndroid: AndroidSettings.Location, optionIOS: IOSSettings.App }).catch(() => undefined);
}
