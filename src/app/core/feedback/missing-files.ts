import { inject, Service } from '@angular/core';
import { ownTexts } from '../../labels/own-texts';
import { Layers } from '../dialogs/layers';
import { Payments } from '../payment/payments';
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
  private readonly layers = inject(Layers);
  private readonly payments = inject(Payments);
  private readonly text = ownTexts({
    ...partFailed,
    'app.release.new': 'There is a new version of the app. Load it now? What you have typed and not sent yet is lost.',
  });

  /** Covers whatever a tap has set going and nobody waits for. What ends with a login ends in silence. */
  watch(): void {
    addEventListener('unhandledrejection', (event) => {
      if (event.reason instanceof LoginEnded || this.tell(event.reason)) event.preventDefault();
    });
  }

  /** Answers whether the error was a missing file. */
  tell(error: unknown): boolean {
    if (!isMissingFile(error)) return false;
    void this.explain();
    return true;
  }

  /** Says that files are missing, or asks to load a new release that has taken them away. */
  async explain(message = this.text('app.part.failed')): Promise<void> {
    const isOutdated = await this.layers.unlessLeft(hasNewRelease());
    const failed = () => this.feedback.showErrorToast(message);
    if (!isOutdated || this.payments.untold()) return failed();
    await this.feedback.populateAlert({ message: this.text('app.release.new'), cancel: true, onOk: () => location.reload() }).catch(failed);
  }
}

/** A new release takes away the files of the one before, and its start page names another main file. */
async function hasNewRelease(): Promise<boolean> {
  try {
    // Before iOS 16 nothing limits the wait.
    const page = await fetch(document.baseURI, { cache: 'no-cache', signal: AbortSignal.timeout?.(5000) });
    const main = /\bmain-[\w-]+\.js/.exec(await page.text())?.[0];
    return !!main && !document.querySelector(`script[src="${main}"]`);
  } catch {
    return false;
  }
}
