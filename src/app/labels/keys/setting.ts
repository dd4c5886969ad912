/**
 * Label keys for the currency, language and push notification settings; the label tests recognise
 * their requests by the first one.
 */
export const setting = [
  'app.setting.changecurrency',
  'app.setting.changelanguage',
  'app.setting.pushnotification',
  'app.setting.settingsaved',
  'currency.unknown',
  'selectlanguage.component.title',
  'admin.customers.customers.button.set',
  'selectcurrency.component.title',
];
