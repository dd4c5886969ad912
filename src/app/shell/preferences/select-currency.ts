import { Component, inject } from '@angular/core';
import { Values } from '../../core/state/values';
import { ChoiceDialog, type Option } from './choice-dialog';
import { Preferences } from './preferences';

@Component({
  selector: 'app-select-currency',
  imports: [ChoiceDialog],
  template: `<app-choice-dialog title="selectcurrency.component.title" [options]="options" [chosen]="values.selectedCurrencyId" [apply]="apply" />`,
})
export class SelectCurrencyComponent {
  private readonly preferences = inject(Preferences);
  protected readonly values = inject(Values);
  protected readonly options = this.values.availableCurrency.map(({ Id, Name = '', Symbol }): Option => ({ id: Id, name: Name, sign: Symbol }));
  protected readonly apply = (id: number) => this.preferences.setCurrency(id);
}
