import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { AppLanguageValues } from '../../labels/app-language-values';
import { ChoiceFieldComponent, type Option } from './choice-field';

describe('a field with a few choices', () => {
  const create = vi.fn();

  async function open(options: readonly Option[] | null, value = '') {
    create.mockReset().mockResolvedValue({ present: async () => undefined, onDidDismiss: async () => ({}) });
    TestBed.configureTestingModule({ providers: [{ provide: AlertController, useValue: { create } }] });
    TestBed.inject(AppLanguageValues).append([{ key: 'Admin', value: 'The company' }]);
    const fixture = TestBed.createComponent(ChoiceFieldComponent);
    fixture.componentRef.setInput('options', options);
    fixture.componentRef.setInput('value', value);
    await fixture.whenStable();
    const input = (fixture.nativeElement as HTMLElement).querySelector('ion-input');
    input?.click();
    await vi.waitFor(() => expect(create).toHaveBeenCalledOnce());
    return { shown: input?.value, alert: create.mock.lastCall?.[0] };
  }

  it("translates the app's own texts, never a name that happens to be a key", async () => {
    const { shown, alert } = await open([{ Value: 1, Text: 'Admin' }, { Value: 2, label: 'Admin' }], '1');
    expect(shown).toBe('Admin');
    expect(alert.inputs.map(({ label }: { label: string }) => label)).toEqual(['Admin', 'The company']);
  });

  it.each([[[]], [null]])('says that there is nothing to choose in %j', async (options) => {
    const { alert } = await open(options);
    expect([alert.message, alert.inputs, alert.buttons.length]).toEqual(['There is nothing to choose from yet.', undefined, 1]);
  });
});
