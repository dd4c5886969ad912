import { computed, inject, resource, signal, type WritableSignal } from '@angular/core';
import { Dialogs } from '../dialogs/dialogs';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { AppApiService } from '../server/app-api-service';
import type { Choice, Place } from '../server/records/address-records';
import { serverError, type Outcome } from '../server/reply';

type PlaceId = number | null;

/**
 * Country, state and city of an address, chosen one after the other: each list belongs to the choice above it, and a new choice
 * there clears those below. `selectCountry` and the like fit `app-picker-field`. The ids live in the form: make one beside it,
 * `new PlaceChoice(fields.CountryId().value, fields.StateProvinceId().value, fields.City().value)`.
 */
export class PlaceChoice {
  private readonly api = inject(AppApiService);
  private readonly dialogs = inject(Dialogs);
  private readonly feedback = inject(CommonUtilityService);

  readonly countries = signal<readonly Place[]>([]);
  private readonly states = this.listBelow(() => this.countryId(), (id) => this.api.getStateByCountryId(id, true));
  private readonly cities = this.listBelow(() => this.stateId(), (id) => this.api.GetCitiesByStateId(id));

  /** Names of what is chosen; empty while nothing is, or its list is still on the way. */
  readonly country = computed(() => nameOf(this.countryId(), this.countries()));
  readonly state = computed(() => nameOf(this.stateId(), this.states.value()));
  readonly city = computed(() => nameOf(this.cityId(), this.cities.value()));
  /** False for a country that is not divided into states. */
  readonly hasStates = computed(() => this.states.value()?.length !== 0);
  /** The city is none of the list: the member types its name. */
  readonly showCityText = computed(() => Number(this.cityId()) === -1 || !this.hasStates());
  /** State and city stay as they are until a country is chosen. */
  readonly isLocked = signal(false);

  constructor(
    private readonly countryId: WritableSignal<PlaceId>,
    private readonly stateId: WritableSignal<PlaceId>,
    private readonly cityId: WritableSignal<PlaceId>,
    /** Names that the member types for places in no list: they go with the place above them. */
    private readonly typed: { state?: WritableSignal<string>; city?: WritableSignal<string> } = {},
  ) {}

  /** The countries of an address record. */
  offer(countries: readonly Choice[]): void {
    this.countries.set(real(countries.map(({ Value, Text }) => ({ id: Number(Value), name: Text }))));
  }

  readonly selectCountry = async () => {
    const country = await this.pick('Country List', this.countries);
    if (!country) return;
    this.isLocked.set(false);
    this.countryId.set(country.id);
    this.stateId.set(null);
    this.typed.state?.set('');
    this.clearCity();
  };

  readonly selectState = async () => {
    if (!this.countryId() || this.isLocked()) return this.feedback.showErrorToast('Please Select Country');
    const state = await this.pickLoaded('State List', this.states);
    if (!state) return;
    this.stateId.set(state.id);
    this.clearCity();
  };

  readonly selectCity = async () => {
    if (!this.stateId() || this.isLocked()) return this.feedback.showErrorToast('Please select State');
    const city = await this.pickLoaded('City List', this.cities);
    if (city) this.cityId.set(city.id);
  };

  private clearCity(): void {
    this.cityId.set(null);
    this.typed.city?.set('');
  }

  private listBelow(parent: () => PlaceId, fetch: (id: number) => Promise<Outcome<Place[]>>) {
    return resource({
      params: () => parent() || undefined,
      loader: async ({ params }) => {
        const reply = await fetch(params);
        if (reply.ok) return real(reply.data ?? []);
        this.feedback.showErrorToast(reply.text || serverError);
        return undefined;
      },
    });
  }

  /** A list that could not be had is asked for again. */
  private pickLoaded(title: string, places: ReturnType<PlaceChoice['listBelow']>): Promise<Place | undefined> {
    if (!places.value()) places.reload();
    return this.pick(title, () => places.value() ?? (places.isLoading() ? undefined : []));
  }

  private async pick(title: string, list: () => readonly Place[] | undefined): Promise<Place | undefined> {
    const { SearchSelectComponent } = await import('../dialogs/search-select');
    return (await this.dialogs.open<{ item: Place }>(SearchSelectComponent, { title, list }))?.item;
  }
}

/** Leaves out the entry that only asks for a choice. */
const real = (places: Place[]): Place[] => places.filter(({ id }) => id);

const nameOf = (id: PlaceId, places: readonly Place[] = []): string => places.find((place) => Number(place.id) === Number(id))?.name ?? '';
