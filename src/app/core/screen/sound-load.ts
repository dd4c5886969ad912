import { ErrorHandler, inject } from '@angular/core';
import { failure, type Outcome, serverError } from '../server/reply';
import { LoginEnded } from '../state/stored-session';

/**
 * While a screen is built: `soundly = soundLoad()`. A reply that the screen cannot read, such as one with null in place of a record,
 * counts as a failed load in place of an endless one. The fault is reported all the same.
 */
export function soundLoad(): <T>(load: () => Promise<T>) => Promise<T | Outcome<never>> {
  const errors = inject(ErrorHandler);
  return async (load) => {
    try {
      return await load();
    } catch (error) {
      if (error instanceof LoginEnded) throw error;
      errors.handleError(error);
      return failure(serverError);
    }
  };
}
