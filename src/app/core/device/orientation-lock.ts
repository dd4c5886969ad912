import { Service } from '@angular/core';
import { isPhone } from './phone';

export type Orientation = 'landscape' | 'portrait';

/** Turns the phone's screen and holds it so. */
@Service()
export class OrientationLock {
  private turned: Promise<unknown> = Promise.resolve();

  /** False in a browser, which nobody can turn. One turn waits for the other, so that the last one holds. */
  turn(orientation: Orientation): boolean {
    if (isPhone()) this.turned = this.turned.then(() => this.lock(orientation)).catch(() => undefined);
    return isPhone();
  }

  private async lock(orientation: Orientation): Promise<void> {
    const { ScreenOrientation } = await import('@capacitor/screen-orientation');
    await ScreenOrientation.unlock();
    await ScreenOrientation.lock({ orientation });
  }
}
