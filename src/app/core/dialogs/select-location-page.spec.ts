/*
 * Works the map page from outside: it sets inputs, taps buttons, types an address and looks at
 * what `close` was given. The mocks for position and address answer undefined until a test gives
 * them something, which stands for a phone that does not tell where it is. Together the tests
 * settle which source wins: the place from the form, the one the phone finds, or the address the
 * member types.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { LabelService } from '../../labels/label-service';
import { LocationService, type Place } from '../device/location-service';
import { Values } from '../state/values';
import { Dialogs } from './dialogs';
import type { LocationQuestion } from './location-picker';
import { SelectLocationPage } from './select-location-page';

describe('location picker', () => {
  const close = vi.fn();
  const known: Place = { Latitude: 5.01, Longitude: 6.01, Address: 'Main St, Lagos' };
  const here = vi.fn<LocationService['getUserCurrentLocation']>();
  const getAddressFromLatLon = vi.fn<LocationService['getAddressFromLatLon']>();

  beforeEach(() => {
    // The mocks are shared by the whole block, so answers set in one test would otherwise reach
    // the next.
    vi.resetAllMocks();
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    TestBed.configureTestingModule({
      providers: [
        { provide: Dialogs, useValue: { close } },
        { provide: LabelService, useValue: { fetchLanguageGroupWise: async () => false } },
        { provide: LocationService, useValue: { getUserCurrentLocation: here, getAddressFromLatLon } },
      ],
    });
  });
  afterEach(() => vi.restoreAllMocks());

  const open = async (question: LocationQuestion = {}) => {
    const fixture = TestBed.createComponent(SelectLocationPage);
    for (const [name, value] of Object.entries(question)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    fixture.componentInstance.ionViewDidEnter();
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const tap = (button: string) => {
      page.querySelector<HTMLElement>(button)?.click();
      // Hands back the argument of the latest `close`, whichever tap caused it; after a tap on
      // `.here` it says nothing about that tap.
      return close.mock.lastCall?.[0];
    };
    const type = (value: string) => page.querySelector('ion-input')?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    return Object.assign(tap, { type });
  };
  const goOn = 'app-actions ion-button';

  it('gives back a place that was there already as it was', async () => {
    const tap = await open({ toShowMap: true, Latitude: '5', Longitude: 6, address: 'Home' });
    // The text '5' comes back as the number 5.
    expect(tap(goOn)).toEqual({ Latitude: 5, Longitude: 6, Address: 'Home' });
    expect(here).not.toHaveBeenCalled();
  });

  it('keeps the place that belongs to the address when the phone does not tell where it is', async () => {
    const tap = await open({ toShowMap: true, Latitude: 5, Longitude: 6, address: 'Home' });
    tap('.here');
    // Waits for the empty answer; otherwise the check below could pass before it had arrived.
    await vi.waitFor(() => expect(here).toHaveResolved());
    expect(tap(goOn)).toEqual({ Latitude: 5, Longitude: 6, Address: 'Home' });
  });

  it('starts where the phone is when there is no place yet, and finds its address', async () => {
    here.mockResolvedValue({ Latitude: 5, Longitude: 6 });
    getAddressFromLatLon.mockResolvedValue(known);
    // A latitude of 0 counts as no place, so the phone is asked. The result is 5.01 and 6.01 from
    // the address lookup, not the 5 and 6 that the phone told.
    const tap = await open({ toShowMap: true, Latitude: 0, Longitude: 6, address: 'Home' });
    expect(tap(goOn)).toEqual(known);
    // What is typed meanwhile stays.
    tap('.here');
    tap.type('7 Main St');
    // The timer fires after the promises that are ready have run, so the lookup begun by `.here`
    // has had its chance to overwrite the typed text.
    await new Promise((told) => setTimeout(told));
    expect(tap(goOn)).toEqual({ ...known, Address: '7 Main St' });
  });

  it('names no place where nothing has: a browser shows one that nobody chose', async () => {
    const tap = await open({ toShowMap: true, address: 'Home' });
    // `toEqual` passes over keys that are undefined, so a coordinate may be absent or undefined
    // here.
    expect(tap(goOn)).toEqual({ Address: 'Home' });
    tap('.here');
    tap.type('72 Lake View');
    expect(tap(goOn)).toEqual({ Address: '72 Lake View' });
  });

  it('tells the map\'s server on an iPhone, too, which site asks', async () => {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios');
    // The request for a tile ends in `fetch` here, where its headers can be read.
    const fetch = vi.fn(async () => new Response());
    vi.stubGlobal('fetch', fetch);
    TestBed.inject(Values).BaseURL = 'https://company.test/';
    await open({ toShowMap: true, Latitude: 5, Longitude: 6 });
    await vi.waitFor(() => expect(fetch).toHaveBeenCalled());
    expect(fetch.mock.lastCall).toEqual([expect.stringMatching(/\/13\/\d+\/\d+\.png$/), expect.objectContaining({ headers: { Referer: 'https://company.test/' } })]);
    vi.unstubAllGlobals();
  });

  it('changes nothing when no address was found or the member closes it, without its texts too', async () => {
    const tap = await open();
    expect(tap(goOn)).toBeUndefined();
    expect(tap('ion-buttons ion-button')).toBeUndefined();
    // `tap` also answers undefined when nothing was closed, so the count is what proves that both
    // buttons did close the page.
    expect(close).toHaveBeenCalledTimes(2);
  });
});
