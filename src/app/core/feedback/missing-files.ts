import { inject, Service } from '@angular/core';
import { ownTexts } from '../../labels/own-texts';
import { LoginEnded } from '../state/stored-session';
import { CommonUtilityService } from './common-utility-service';

/** What to say where nothing has a name. */
export const partFailed = { 'app.part.failed': 'This could not be loaded. Check your connection and try again.' };

/** Each browser has words of its own for it. */
const isMissingFile = (error: unknown) => error instanceof TypeError && /import(ed|ing)( a)? module/i.test(error.message);

/** Screens, dialogs and the like load when they are first opened, and in a browser their file may not arrive. The next tap asks for it again. */
@Service()
export class MissingFiles {
  private readonly feedback = inject(CommonUtilityService);
  private readonly text = ownTexts(partFailed);

  /** Covers whatever a tap has set going and nobody waits for. What ends with a login ends in silence. */
  watch(): void {
    addEventListener('unhandledrejection', (event) => {
      if (event.reason instanceof LoginEnded || this.tell(event.reason)) event.preventDefault();
    });
  }

  /** Answers whether the error was a missing file. */
  tell(error: unknown): boolean {
    if (!isMissingFile(error)) return false;
    this.feedback.showErrorToast(this.text('app.part.failed'));
    return true;
  }
}
