import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { writeMoment } from '../core/forms/dates';
import { Navigator } from '../core/navigation/navigator';
import { screenEntry } from '../core/screen/screen-entry';
import { AppHeaderComponent } from '../core/widgets/app-header';
import { CustomLoaderComponent } from '../core/widgets/custom-loader';
import { RecordCardComponent } from '../core/widgets/record-card';
import { SectionTitleComponent } from '../core/widgets/section-title';
import { LabelGroup } from '../labels/label-group';
import { LabelNamePipe } from '../labels/label-name-pipe';
import { ownTexts } from '../labels/own-texts';
import { lines } from './lines';
import type { ElectricitySale, ElectricityToken, RechargeHistoryRecord } from './recharge-types';

const moment = (text: string | null | undefined) => text && writeMoment(text, 'DD/MM/YYYY h:mm A');

/** An amount shows while there is one, be it 0. */
const given = (amount: unknown, text: unknown) => (amount === undefined || amount === null ? undefined : text);

/** Empty texts have no row. */
const told = (text: string | null | undefined) => text || undefined;

/** The receipt of electricity that was bought: for whom, and the tokens for the meter. */
@Component({
  selector: 'app-view-electricity-details',
  imports: [AppHeaderComponent, CustomLoaderComponent, IonContent, LabelNamePipe, RecordCardComponent, SectionTitleComponent],
  templateUrl: './view-electricity-details-page.html',
  styles: `.token { display: block; font: var(--t-title); overflow-wrap: anywhere; }`,
})
export class ViewElectricityDetailsPage {
  private readonly navigator = inject(Navigator);
  private readonly record = this.navigator.state<{ electricityDetailObj: RechargeHistoryRecord }>().electricityDetailObj;
  protected readonly entry = screenEntry([LabelGroup.viewElectricityDetails], { when: () => this.record, once: true });
  protected readonly sale: Partial<ElectricitySale> = this.record?.ElectricitySalesResponse ?? {};
  protected readonly saleRows = this.rowsOfSale();
  private readonly text = ownTexts({ 'common.yes': 'Yes', 'common.no': 'No' });

  ionViewDidEnter(): void {
    if (!this.record) void this.navigator.leave();
  }

  private rowsOfSale() {
    const { consumer, amount, amountString, dateTime, utility, utilityVatNumber, meter } = this.sale;
    return lines(
      ['Recharge.Electricity.ConsumerName', told(consumer?.name)],
      ['Recharge.Electricity.Address', told(consumer?.address)],
      ['Recharge.Electricity.standNumber', told(consumer?.standNumber)],
      ['Recharge.Electricity.Amount', amount ? amountString : undefined],
      ['Electricity.DateTime', told(moment(dateTime))],
      ['Electricity.Utility', told(utility)],
      ['Electricity.UtilityVatNumber', told(utilityVatNumber)],
      ['recharge.electricity.meter.number', told(meter?.meterNumber)],
    );
  }

  protected rowsOfToken({ tokenDescription, type, receiptNumber, amount, amountString, tax, tariffName, stepTariffs, tariffDescription }: ElectricityToken) {
    return lines(
      ['Electricity.TokenDescription', told(tokenDescription)],
      ['Electricity.Type', told(type)],
      ['Electricity.ReceiptNumber', told(receiptNumber)],
      ['Recharge.Electricity.Amount', given(amount, amountString)],
      ['Recharge.Tax', tax],
      ['Recharge.TarrifName', tariffName || undefined],
      ['Recharge.StepTarrifs', stepTariffs || undefined],
      ['Recharge.tariffdescriptions', tariffDescription || undefined],
    );
  }

  /** A free one comes as 1, "1" or true. */
  protected rowsOfUnit({ quantity, unit, free }: NonNullable<ElectricityToken['units']>[number]) {
    return lines(
      ['Recharge.Electricity.Units', `${quantity ?? ''} ${unit ?? ''}`],
      ['Recharge.Electricity.Free', this.text(Number(free) === 1 ? 'common.yes' : 'common.no')],
    );
  }

  protected rowsOfDebt({ description, amount, amountString, tax }: NonNullable<ElectricitySale['debts']>[number]) {
    return lines(
      ['recharge.electricity.descriptions', told(description)],
      ['Recharge.Electricity.Amount', given(amount, amountString)],
      ['Recharge.Tax', tax],
    );
  }
}
