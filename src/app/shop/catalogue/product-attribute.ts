import { Component, computed, inject, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import caretDownSharp from 'ionicons/caret-down-sharp.svg';
import checkmark from 'ionicons/checkmark.svg';
import { CommonUtilityService } from '../../core/feedback/common-utility-service';
import { AttributeControlType } from '../../core/state/enums';
import { addIcons, IonIcon } from '../../core/widgets/icons';
import { PictureDirective } from '../../core/widgets/picture';
import { SectionTitleComponent } from '../../core/widgets/section-title';
import { TitleCasePipe } from '../../core/widgets/title-case-pipe';
import { LabelService } from '../../labels/label-service';
import type { AttributeValue, ProductAttribute } from './product-types';

/** One attribute of a product, with the control that its kind asks for. Kinds that shoppers type or pick elsewhere show their name only. */
@Component({
  selector: 'app-product-attribute',
  imports: [IonCheckbox, IonIcon, IonItem, IonList, IonRadio, IonRadioGroup, PictureDirective, SectionTitleComponent, TitleCasePipe],
  providers: [TitleCasePipe],
  templateUrl: './product-attribute.html',
  styleUrl: './product-attribute.scss',
})
export class ProductAttributeComponent {
  private readonly feedback = inject(CommonUtilityService);
  private readonly labels = inject(LabelService);
  private readonly titleCase = inject(TitleCasePipe);
  protected readonly kinds = AttributeControlType;

  readonly attribute = input.required<ProductAttribute>();
  /** Ids of the values that are chosen now. */
  readonly shown = input.required<number[]>();
  readonly choose = output<AttributeValue[]>();

  protected readonly single = computed(() => this.shown()[0]);
  protected readonly chosenText = computed(() => this.attribute().Values.filter(({ Id }) => Id === this.single()).map((value) => this.textOf(value))[0]);

  constructor() {
    addIcons({ caretDownSharp, checkmark });
  }

  /** A drop-down list would weigh more than the rest of the screen. */
  protected async openSheet(): Promise<void> {
    await this.feedback.askInSheet({
      header: this.titleCase.transform(this.attribute().Name),
      buttons: [
        ...this.attribute().Values.map((value) => ({
          text: this.textOf(value),
          role: value.Id === this.single() ? 'selected' : undefined,
          handler: () => this.choose.emit([value]),
        })),
        { text: this.labels.getLanguageResoureString('Common.Cancel'), role: 'cancel' },
      ],
    });
  }

  protected chooseOne(id: number): void {
    this.choose.emit(this.attribute().Values.filter(({ Id }) => Id === id));
  }

  protected tick(id: number, ticked: boolean): void {
    this.choose.emit(this.attribute().Values.filter(({ Id }) => (Id === id ? ticked : this.shown().includes(Id))));
  }

  private textOf({ Name, PriceAdjustment }: AttributeValue): string {
    return this.titleCase.transform(Name) + (PriceAdjustment === null ? '' : ` [${PriceAdjustment}]`);
  }
}
