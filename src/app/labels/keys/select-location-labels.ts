export const selectLocationLabels = [
  'Location.btn.continue',
  'Location.Title.selectCurrentLocation',
  'Location.label.placeholder',
  'plugins.widgets.advertisement.flashbannerrepeat',
  'subscription.your.vacations',
  'subscription.noOfDeliveries',
];
