/**
 * Label keys for enabling fingerprint access, with a warning about the phone's setting.
 */
export const fingerprintaccesspage = [
  'biometric.access.page',
  'Enable.Fingerprint.Access',
  'common.warning',
  'enable.phone.finger.access.setting.message',
];
