/*
 * Taps the button three times before any picture is there, then answers the taps in reverse order.
 * Each answer is held back as a resolve function, so the test decides which picture is ready
 * first.
 */
import { TestBed } from '@angular/core/testing';
import { CameraService } from '../device/camera-service';
import { ChosenFile } from '../device/chosen-file';
import { failure, type Outcome, success } from '../server/reply';
import { ReceiptFieldComponent } from './receipt-field';

it('the picture chosen last counts, though a larger one before it is ready later', async () => {
  const answers: ((picture: Outcome<ChosenFile>) => void)[] = [];
  const choosePicture = () => new Promise<Outcome<ChosenFile>>((answer) => answers.push(answer));
  TestBed.configureTestingModule({ providers: [{ provide: CameraService, useValue: { choosePicture } }] });
  const fixture = TestBed.createComponent(ReceiptFieldComponent);
  fixture.componentRef.setInput('text', 'Upload');
  await fixture.whenStable();
  for (const count of [1, 2, 3]) {
    (fixture.nativeElement as HTMLElement).querySelector('ion-button')?.click();
    // The camera service is loaded lazily, so the call comes some time after the click.
    await vi.waitUntil(() => answers.length === count);
  }
  const shown = async (tap: number, picture: Outcome<ChosenFile>) => {
    answers[tap](picture);
    await fixture.whenStable();
    return fixture.componentInstance.value()?.name;
  };
  // Nothing was chosen with the last tap.
  expect(await shown(2, failure(''))).toBeUndefined();
  // The third tap ended without picture or reason, so it does not outrank the second.
  expect(await shown(1, success(new ChosenFile(new Blob(), 'small.jpeg')))).toBe('small.jpeg');
  // The first tap is now older than the last one answered, and its picture is dropped.
  expect(await shown(0, success(new ChosenFile(new Blob(), 'large.jpeg')))).toBe('small.jpeg');
});
