import { existsSync, readFileSync } from 'node:fs';

export interface Settings {
  siteBase: string;
  cipherKey: string;
  cipherVector: string;
  guestToken?: string;
  pushAppId?: string;
  appStoreId?: string;
}

const values = (file: string): Partial<Settings> => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {});

/** The settings of an environment; what may not be in the repository comes from its git-ignored secret file. */
export function readSettings(environment: string, folder = 'settings'): Settings {
  const file = `${folder}/${environment}.json`;
  if (!/^[\w-]+$/.test(environment) || !existsSync(file)) throw new Error(`There is no environment "${environment}" in ${folder}/.`);
  const secret = `${folder}/${environment}.secret.json`;
  const settings = { siteBase: '', cipherKey: '', cipherVector: '', ...values(file), ...values(secret) };
  const faults = settingFaults(settings, environment);
  if (faults.length) throw new Error(`Set in ${file} or, for what is secret, in ${secret}:\n  ${faults.join('\n  ')}`);
  return settings;
}

/** What is missing in these settings. A live app also has guests, notifications and a place in the App Store. */
function settingFaults({ siteBase, cipherKey, cipherVector, guestToken, pushAppId, appStoreId }: Settings, environment: string): string[] {
  const isLive = environment === 'live';
  const [address, start] = isLive ? [/^https:\/\/.+\/$/, ', beginning with "https://"'] : [/^(https?:\/\/.+)?\/$/, ''];
  return [
    address.test(siteBase) ? '' : `siteBase: the address of the site${start}, ending with "/"`,
    Buffer.byteLength(cipherKey) === 16 ? '' : 'cipherKey: 16 plain characters',
    Buffer.byteLength(cipherVector) === 16 ? '' : 'cipherVector: 16 plain characters',
    guestToken || !isLive ? '' : 'guestToken: the login of those who have none',
    pushAppId || !isLive ? '' : "pushAppId: the app's id at the push service",
    appStoreId || !isLive ? '' : 'appStoreId: the number in its App Store address',
  ].filter(Boolean);
}
