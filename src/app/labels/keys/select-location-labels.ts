/**
 * Label keys for selecting a location or address, plus a few about subscription deliveries.
 */
export const selectLocationLabels = [
  'Location.btn.continue',
  'Location.Title.selectCurrentLocation',
  'Location.label.placeholder',
  'Account.YourAddress',
  'plugins.widgets.advertisement.flashbannerrepeat',
  'subscription.your.vacations',
  'subscription.noOfDeliveries',
];
