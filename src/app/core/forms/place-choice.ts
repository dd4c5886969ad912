import { computed, inject, resource, signal, type WritableSignal } from '@angular/core';
import { Dialogs } from '../dialogs/dialogs';
import { CommonUtilityService } from '../feedback/common-utility-service';
import { AppApiService } from '../server/app-api-service';
import type { Choice, Place } from '../server/records/address-records';
import { serverError, type Outcome } from '../server/reply';

type PlaceId = number | null;

interface PlaceOptions {
  /** Names that the member types for places in no list: they go with the place above them. */
  typedState?: WritableSignal<string>;
  typedCity?: WritableSignal<string>;
  /** Whether the form has a field for the state. */
  asksState?: () => boolean;
  /** The form has no fields for the names of other countries and states: they are not offered. */
  onlyListed?: () => boolean;
}

/**
 * Country, state and city of an address, chosen one after the other: each list belongs to the choice above it, and a new choice
 * there clears those below. `selectCountry` and the like fit `app-picker-field`. The ids live in the form: make one beside it,
 * `new PlaceChoice(fields.CountryId().value, fields.StateProvinceId().value, fields.City().value)`.
 */
export class PlaceChoice {
  private readonly api = inject(AppApiService);
  private readonly dialogs = inject(Dialogs);
  private readonly feedback = inject(CommonUtilityService);

  private readonly isOffered = ({ id }: Place): boolean => !(this.options.onlyListed?.() && isOther(id));

  readonly countries = signal<readonly Place[]>([]);
  private readonly states = this.listBelow(() => this.asksState() && this.countryId(), (id) => this.api.getStateByCountryId(id, true), this.isOffered);
  private readonly cities = this.listBelow(() => this.isStateListed() && this.stateId(), (id) => this.api.GetCitiesByStateId(id));

  /** Names of what is chosen; empty while nothing is, or its list is still on the way. */
  readonly country = computed(() => nameOf(this.countryId(), this.countries()));
  readonly state = computed(() => nameOf(this.stateId(), this.states.value()));
  readonly city = computed(() => nameOf(this.cityId(), this.cities.value()));
  /** False for a country that is not divided into states, and where the form does not ask for them. */
  readonly hasStates = computed(() => this.asksState() && this.states.value()?.length !== 0);
  /** False where there is no list to choose the city from. */
  readonly hasCities = computed(() => this.isStateListed() && this.cities.value()?.length !== 0);
  /** The city is none of a list: the member types its name. */
  readonly showCityText = computed(() => isOther(this.cityId()) || !this.hasCities());
  /** State and city stay as they are until a country is chosen. */
  readonly isLocked = signal(false);

  constructor(
    private readonly countryId: WritableSignal<PlaceId>,
    private readonly stateId: WritableSignal<PlaceId>,
    private readonly cityId: WritableSignal<PlaceId>,
    private readonly options: PlaceOptions = {},
  ) {}

  /** The countries of an address record. */
  offer(countries: readonly Choice[]): void {
    this.countries.set(countries.map(({ Value, Text }) => ({ id: Number(Value), name: Text })).filter(isPlace).filter(this.isOffered));
  }

  readonly selectCountry = async () => {
    const country = await this.pick('Country List', this.countries);
    if (!country) return;
    this.isLocked.set(false);
    this.countryId.set(country.id);
    this.stateId.set(null);
    this.options.typedState?.set('');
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
    if (!city) return;
    this.clearCity();
    this.cityId.set(city.id);
  };

  private asksState(): boolean {
    return this.options.asksState?.() ?? true;
  }

  private isStateListed(): boolean {
    return this.hasStates() && !isOther(this.stateId());
  }

  private clearCity(): void {
    this.cityId.set(null);
    this.options.typedCity?.set('');
  }

  private listBelow(parent: () => PlaceId | false, fetch: (id: number) => Promise<Outcome<Place[]>>, isOffered = isPlace) {
    return resource({
      params: () => parent() || undefined,
      loader: async ({ params }) => {
        // The end of a login would become an error of the list, which throws wherever it is read.
        const reply = await fetch(params).catch(() => undefined);
        if (reply?.ok) return (reply.data ?? []).filter(isPlace).filter(isOffered);
        if (reply) this.feedback.showErrorToast(reply.text || serverError);
        return undefined;
      },
    });
  }

  /** A list that could not be had is asked for again. */
  private pickLoaded(title: string, places: ReturnType<PlaceChoice['listBelow']>): Promise<Place | undefined> {
    if (!places.value()) places.reload();
    return this.pick(title, places.value, { hasFailed: () => !places.value() && !places.isLoading(), again: () => places.reload() });
  }

  private async pick(title: string, list: () => readonly Place[] | undefined, retry = {}): Promise<Place | undefined> {
    const search = import('../dialogs/search-select').then((file) => file.SearchSelectComponent);
    return (await this.dialogs.open<{ item: Place }>(search, { title, list, ...retry }))?.item;
  }
}

/** False for the entry that only asks for a choice. */
const isPlace = ({ id }: Place): boolean => !!id;

/** The entry for a place that is in no list. */
const isOther = (id: PlaceId): boolean => Number(id) === -1;

const nameOf = (id: PlaceId, places: readonly Place[] = []): string => places.find((place) => Number(place.id) === Number(id))?.name ?? '';
