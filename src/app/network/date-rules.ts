import { dateRangeMessages, type DateRangeRules } from '../core/forms/date-range';

/** How the downline reports ask for their days: one wants both, the other none or both. */
export const dateRules: Record<'generation' | 'downline', DateRangeRules> = {
  generation: {
    form: 'DD/MM/YYYY',
    required: true,
    messages: { ...dateRangeMessages, future: 'admin.validation.datelessthantoday', reversed: 'mynetwork.mydownline.date' },
  },
  downline: { form: 'DD-MM-YYYY' },
};
