import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { LocationService } from './location-service';

const phone = vi.hoisted(() => ({
  checkPermissions: vi.fn(),
  requestPermissions: vi.fn(),
  getCurrentPosition: vi.fn(),
  reverseGeocode: vi.fn(),
  open: vi.fn(async () => undefined),
}));
vi.mock('@capacitor/geolocation', () => ({ Geolocation: phone }));
vi.mock('@capgo/nativegeocoder', () => ({ NativeGeocoder: phone }));
vi.mock('capacitor-native-settings', () => ({ NativeSettings: phone, AndroidSettings: { Location: 'location' }, IOSSettings: { App: 'app' } }));

describe('places on the phone', () => {
  const showErrorToast = vi.fn();
  let locations: LocationService;

  beforeEach(() => {
    vi.clearAllMocks();
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    TestBed.configureTestingModule({ providers: [{ provide: CommonUtilityService, useValue: { showErrorToast } }] });
    locations = TestBed.inject(LocationService);
    phone.checkPermissions.mockResolvedValue({ location: 'prompt', coarseLocation: 'prompt' });
    phone.getCurrentPosition.mockResolvedValue({ coords: { latitude: 1, longitude: 2 } });
  });
  afterEach(() => vi.restoreAllMocks());

  it.each([
    ['granted', 'granted', { Latitude: 1, Longitude: 2 }, []],
    ['denied', 'granted', { Latitude: 1, Longitude: 2 }, []],
    ['denied', 'denied', undefined, [['Permission denied']]],
    ['prompt', 'prompt', undefined, [['Permission not requested']]],
    ['prompt-with-rationale', 'prompt-with-rationale', undefined, []],
  ])('asks for the position: exact %s, rough %s', async (location, coarseLocation, spot, toasts) => {
    phone.requestPermissions.mockResolvedValue({ location, coarseLocation });
    expect(await locations.getUserCurrentLocation()).toEqual(spot);
    expect(showErrorToast.mock.calls).toEqual(toasts);
  });

  it('leads to the settings when the phone has its location switched off', async () => {
    phone.checkPermissions.mockRejectedValue(new Error('off'));
    expect(await locations.getUserCurrentLocation()).toBeUndefined();
    expect(phone.open).toHaveBeenCalledWith({ optionAndroid: 'location', optionIOS: 'app' });
  });

  it('says why there is no position although the app may know it', async () => {
    phone.checkPermissions.mockResolvedValue({ location: 'granted' });
    phone.getCurrentPosition.mockRejectedValue(Object.assign(new Error('Too slow'), { code: '10' }));
    expect(await locations.getUserCurrentLocation()).toBeUndefined();
    expect(showErrorToast).toHaveBeenCalledExactlyOnceWith('Too slow (10)');
  });

  it('takes the first address with a quarter, else the first, else none', async () => {
    const town = { latitude: 1, longitude: 2, subLocality: '', thoroughfare: 'Main St', locality: 'Pune', countryName: 'India' };
    const quarter = { ...town, latitude: 3, subLocality: 'Kasba Peth' };
    const find = (...addresses: object[]) => {
      phone.reverseGeocode.mockResolvedValue({ addresses });
      return locations.getAddressFromLatLon({ Latitude: 1, Longitude: 2 });
    };
    expect(await find(town, quarter)).toEqual({ Latitude: 3, Longitude: 2, Address: 'Kasba Peth, Main St, Pune, India' });
    expect(await find(town)).toEqual({ Latitude: 1, Longitude: 2, Address: 'Main St, Pune, India' });
    expect(await find()).toBeUndefined();
    phone.reverseGeocode.mockRejectedValue(new Error('offline'));
    expect(await locations.getAddressFromLatLon({ Latitude: 1, Longitude: 2 })).toBeUndefined();
  });
});
