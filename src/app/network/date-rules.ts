import type { DateRangeRules } from '../core/forms/date-range';

const messages = { noFrom: 'encasfilter.fromdate.required', noTo: 'encasfilter.todate.required' };

/** How the downline reports ask for their days: one wants both, the other none or both. */
export const dateRules: Record<'generation' | 'downline', DateRangeRules> = {
  generation: {
    form: 'DD/MM/YYYY',
    required: true,
    messages: { ...messages, future: 'admin.validation.datelessthantoday', reversed: 'mynetwork.mydownline.date' },
  },
  downline: { form: 'DD-MM-YYYY', messages: { ...messages, reversed: 'encasfilter.dategreater.validation' } },
};
