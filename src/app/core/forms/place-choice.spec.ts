/*
 * Runs `PlaceChoice` against a real form, with the server, the toasts and the dialog replaced by
 * mocks. A test names the place to tap, calls one of the select methods and then reads the names
 * that come out of the ids in the form. The cases cover the order of choosing, a login that ends
 * during loading, and a saved address whose list of cities fails.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type FieldTree, form } from '@angular/forms/signals';
import { Dialogs } from '../dialogs/dialogs';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { AppApiService } from '../server/app-api-service';
import { failure, success } from '../server/reply';
import { LoginEnded } from '../state/stored-session';
import { PlaceChoice } from './place-choice';

describe('country, state and city', () => {
  const showErrorToast = vi.fn();
  const getStateByCountryId = vi.fn<AppApiService['getStateByCountryId']>();
  const GetCitiesByStateId = vi.fn<AppApiService['GetCitiesByStateId']>();
  /** Name of the place that the member taps in the next list. */
  let tapped: string;
  const hasFailed = vi.fn<(hasFailed: boolean) => void>();
  let place: PlaceChoice;
  let fields: FieldTree<Record<'country' | 'state' | 'city', number | null>>;

  beforeEach(() => {
    vi.resetAllMocks();
    // Ids are derived from the country, so a state shows which list it came from: country 1 gives
    // 10 "North 1" and 11 "South 1". The entry with id 0 must be dropped on the way.
    getStateByCountryId.mockImplementation(async (id) =>
      success([{ id: 0, name: 'Select' }, { id: Number(id) * 10, name: `North ${id}` }, { id: Number(id) * 10 + 1, name: `South ${id}` }]),
    );
    // The id -1 marks a place in no list, which makes `showCityText` true.
    GetCitiesByStateId.mockImplementation(async (id) => success([{ id: 7, name: `Town of ${id}` }, { id: -1, name: 'Other' }]));
    // Plays the dialog: it waits for a list or a failure, notes which came, asks again once after
    // a failure, and then answers with the tapped name. A name that is not in the list gives
    // undefined, like a dialog closed without a choice.
    const open = async (_: unknown, { list, ...retry }: { list: () => { name: string }[] | undefined; hasFailed?: () => boolean; again?: () => void }) => {
      await vi.waitUntil(() => list() ?? retry.hasFailed?.());
      hasFailed(!list());
      if (!list()) retry.again?.();
      await vi.waitUntil(list);
      const item = list()?.find(({ name }) => name === tapped);
      return item && { item };
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: AppApiService, useValue: { getStateByCountryId, GetCitiesByStateId } },
        { provide: CommonUtilityService, useValue: { showErrorToast } },
        { provide: Dialogs, useValue: { open } },
      ],
    });
    // `PlaceChoice` calls `inject` and `resource` while it is built, so it needs an injection
    // context.
    place = TestBed.runInInjectionContext(() => {
      fields = form(signal({ country: null as number | null, state: null as number | null, city: null as number | null }));
      return new PlaceChoice(fields.country().value, fields.state().value, fields.city().value);
    });
    place.offer([{ Value: '0', Text: 'Select' }, { Value: '1', Text: 'India' }, { Value: '2', Text: 'Nepal' }]);
  });

  const choose = async (select: () => Promise<unknown>, name: string) => {
    tapped = name;
    await select();
    // Runs the effects, so that the lists below start loading for the new id.
    TestBed.tick();
  };
  const names = () => [place.country(), place.state(), place.city()];

  it('are chosen in this order; a new choice clears those below, and none changes nothing', async () => {
    await choose(place.selectState, '');
    await choose(place.selectCity, '');
    expect(showErrorToast.mock.calls.flat()).toEqual(['Please Select Country', 'Please select State']);
    await choose(place.selectCountry, 'India');
    await choose(place.selectState, 'South 1');
    await choose(place.selectCity, 'Other');
    expect([...names(), place.showCityText()]).toEqual(['India', 'South 1', 'Other', true]);
    await choose(place.selectState, 'North 1');
    expect(names()).toEqual(['India', 'North 1', '']);
    await choose(place.selectCountry, 'Nepal');
    // "Select" was filtered out by its id 0, so the tap finds nothing and the state stays as the
    // new country left it, empty.
    await choose(place.selectState, 'Select');
    expect(names()).toEqual(['Nepal', '', '']);
  });

  it('can still be read when the login ends while a list loads', async () => {
    getStateByCountryId.mockRejectedValue(new LoginEnded());
    fields.country().value.set(1);
    TestBed.tick();
    await vi.waitFor(() => expect(getStateByCountryId).toHaveBeenCalled());
    // Lets the rejected request pass through the loader before the names are read. An error kept
    // by the resource would throw right there.
    await new Promise((done) => setTimeout(done));
    expect([...names(), showErrorToast.mock.calls.length]).toEqual(['India', '', '', 0]);
  });

  it('show the names of a saved address, and keep its ids when a list cannot be had', async () => {
    // The first failure meets the load that the saved ids start, the second the reload on opening
    // the dialog. The third request, from `again`, falls back to the mock above and succeeds.
    GetCitiesByStateId.mockResolvedValueOnce(failure('No connection')).mockResolvedValueOnce(failure('No connection'));
    fields().value.set({ country: 2, state: 21, city: 7 });
    await vi.waitFor(() => expect(names()).toEqual(['Nepal', 'South 2', '']));
    // The name is empty for want of a list, but the id must survive, or saving the form would lose
    // the city.
    expect(fields.city().value()).toBe(7);
    await choose(place.selectCity, '');
    expect(names()).toEqual(['Nepal', 'South 2', 'Town of 21']);
    expect(hasFailed.mock.calls).toEqual([[true]]);
  });
});
