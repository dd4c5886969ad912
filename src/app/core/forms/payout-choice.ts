import { type SchemaPath, validate } from '@angular/forms/signals';
import type { Choice } from '../server/records/address-records';
import type { PayoutCycleLists } from '../server/records/report-records';

/** The payout that a report is narrowed to. Its dates are texts of the server. */
export interface PayoutChoice {
  selectedPlanType: string | number;
  selectedPayoutNo: string | number;
  PayoutStartDate: string;
  PayoutEndDate: string;
}

export const allPayouts: PayoutChoice = { selectedPlanType: '', selectedPayoutNo: '', PayoutStartDate: '', PayoutEndDate: '' };

/** What a report offers its filter dialog. With plans the payouts are those of the chosen one, which the dialog asks for. */
export interface PayoutOffer extends Partial<PayoutCycleLists> {
  PlanTypeList?: Choice[];
}

type Paths = Record<'selectedPlanType' | 'selectedPayoutNo', SchemaPath<string | number>>;

/** "0" stands for no plan too. */
export const isChosen = (value: string | number | null | undefined): boolean => !!value && String(value) !== '0';

/** For the schema of a form: a payout must be chosen and, where there are plans, its plan. */
export function requirePayout({ selectedPlanType, selectedPayoutNo }: Paths, hasPlans: () => boolean): void {
  validate(selectedPlanType, ({ value }) => (hasPlans() && !isChosen(value()) ? { kind: 'required', message: 'Select Plan Type' } : undefined));
  validate(selectedPayoutNo, ({ value }) => (value() === '' || value() === null ? { kind: 'required', message: 'Select Payout No.' } : undefined));
}
