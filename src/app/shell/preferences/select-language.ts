import { Component, inject } from '@angular/core';
import { Values } from '../../core/state/values';
import { ChoiceDialog, type Option } from './choice-dialog';
import { Preferences } from './preferences';

@Component({
  selector: 'app-select-language',
  imports: [ChoiceDialog],
  template: `<app-choice-dialog title="selectlanguage.component.title" [options]="options" [chosen]="values.selectedLanguageId || options[0].id" [apply]="apply" />`,
})
export class SelectLanguageComponent {
  private readonly preferences = inject(Preferences);
  protected readonly values = inject(Values);
  protected readonly options = this.values.availableLanguages.map(({ Id, LocalLanguage = '', FlagName }): Option => ({ id: Id, name: LocalLanguage, flag: FlagName }));
  protected readonly apply = (id: number) => this.preferences.setLanguage(id);
}
