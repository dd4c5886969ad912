import { TestBed } from '@angular/core/testing';
import { LabelService } from '../../labels/label-service';
import { ChoiceDialog } from './choice-dialog';

it.each([
  [1, false],
  [3, true],
  [null, true],
])('with %s chosen, of two on offer, the button waits: %s', async (chosen, waits) => {
  TestBed.configureTestingModule({
    providers: [{ provide: LabelService, useValue: { fetchLanguageGroupWise: async () => true, getLanguageResoureString: () => '' } }],
  });
  const fixture = TestBed.createComponent(ChoiceDialog);
  const inputs = { title: '', options: [{ id: 1, name: 'English' }, { id: 2, name: 'Français' }], chosen, apply: async () => true };
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  expect((fixture.nativeElement as HTMLElement).querySelector<HTMLIonButtonElement>('app-actions ion-button')?.disabled).toBe(waits);
});
