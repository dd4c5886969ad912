/*
 * Goes through the service's prototype, so a method added later is checked too, without a word
 * here.
 */
import { TestBed } from '@angular/core/testing';
import { AppDataService } from './app-data-service';

it('hands out records that may be changed without harm to the next caller', () => {
  const data = TestBed.inject(AppDataService) as unknown as Record<string, () => object[]>;
  for (const name of Object.getOwnPropertyNames(AppDataService.prototype).filter((member) => member !== 'constructor')) {
    const known = JSON.stringify(data[name]());
    const received = data[name]();
    // Spoils each field and then empties the list, so that a shared record would show as well as a
    // shared array.
    received.forEach((record) => Object.keys(record).forEach((field) => Object.assign(record, { [field]: undefined })));
    received.length = 0;
    expect(JSON.stringify(data[name]()), name).toBe(known);
  }
});
