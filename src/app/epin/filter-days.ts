/** What can be wrong with the days of a filter, for `dateRange`. */
export const dayFaults = { noTo: 'admin.customer.fields.requestdetail.todate.hint', reversed: 'Admin.Validation.StartDateLessThanEndDate' };
