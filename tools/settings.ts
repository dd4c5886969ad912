import { existsSync, readFileSync } from 'node:fs';

export interface Settings {
  siteBase: string;
  cipherKey: string;
  cipherVector: string;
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

/** What keeps an app with these settings from talking to its server. */
function settingFaults({ siteBase, cipherKey, cipherVector }: Settings, environment: string): string[] {
  const [address, start] = environment === 'live' ? [/^https:\/\/.+\/$/, ', beginning with "https://"'] : [/^(https?:\/\/.+)?\/$/, ''];
  return [
    address.test(siteBase) ? '' : `siteBase: the address of the site${start}, ending with "/"`,
    Buffer.byteLength(cipherKey) === 16 ? '' : 'cipherKey: 16 plain characters',
    Buffer.byteLength(cipherVector) === 16 ? '' : 'cipherVector: 16 plain characters',
  ].filter(Boolean);
}
