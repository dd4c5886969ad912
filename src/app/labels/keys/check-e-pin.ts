/**
 * Label keys for checking a pin by unique code and serial number, with its owner, expiry and
 * status.
 */
export const checkEPin = [
  'Account.checkEpin',
  'Account.Login.Fields.UniqueCode',
  'account.login.fields.serialno',
  'Admin.Epin.EpinUniqueNoRequired',
  'Admin.Epin.EpinSerialNoRequired',
  'Account.ChkPin.Button',
  'Admin.Epin.Fields.EpinReport.CurrentOwner',
  'Admin.Epin.Fields.EpinReport.Expiry',
  'Admin.Epin.Fields.EpinReport.pinDetailsStatus',
];
