/*
 * Serves what surrounds the app's pages: start information, label texts, the menu, a member's
 * settings and the count of unread notices. The first three are open to guests, who get an empty
 * menu. The two handlers for settings look up the ids they are given and refuse unknown ones
 * before writing to the member object itself. Other handlers that take the currency from that
 * member then use the new choice.
 */
import { envelope, get, json, open, post, refusal } from './call.ts';
import { labelText, labelVersion } from './labels.ts';
import { memberMenu } from './member-menu.ts';
import { company, currencies, languages } from './world/company.ts';

/** Ways into the app besides the member menu, for guests too. */
const addons = [
  ['app.menu.Products', '/home'],
  ['app.menu.categories', 'category-list'],
  ['Web.Catalog.MemberMenu.MentoringBonusReport', '/monetoring-bonus-report'],
  ['Web.Catalog.MemberMenu.GroupDevelopmentBonusReport', '/group-development-bonus-report'],
  ['Web.Catalog.MemberMenu.RankQualificationReport', '/rank-qualification-report'],
  ['Web.Catalog.MemberMenu.RankBonusQualificationReport', '/rank-bonus-qualification-report'],
  ['Dashboard.MyCommission.MatchingIncomeReconsulationReport', '/matching-reconcilation-report'],
  ['biometric.access.page', '/biometric-security-page'],
];

/**
 * Built once on loading and sent unchanged to everybody, so nothing in it can depend on who asks.
 * CurrencySymbol is that of the first currency, not the member's.
 */
const appLoadInformation = {
  ServiceStatus: true,
  ServiceDownMessage: '',
  ServiceUpDateTime: '',
  AndroidMobileAppVersion: '1.0.0',
  AppleMobileAppVersion: '1.0.0',
  QuillonVersion: 'v 1.0.0',
  IsMandatoryUpdate: false,
  AdminLogoUrl: '/assets/logo.svg',
  MinLogoUrl: '/assets/logo.svg',
  IsEcommerce: true,
  IsRecharge: true,
  LanguageVersion: labelVersion,
  LanguageList: languages.map(({ id, name, flag }) => ({ Id: id, LocalLanguage: name, FlagName: flag })),
  CurrencyList: currencies.map(({ id, name, symbol }) => ({ Id: id, Name: name, Symbol: symbol })),
  CurrencySymbol: currencies[0].symbol,
  Fixedmenus: { Table: addons.map(([ResourceName, Url]) => ({ Enabled: 1, ResourceName, Url })) },
  CompanyName: company.name,
  CompanyAddress: company.address,
  CompanyContact: company.phone,
  CompanyContactPerson: company.contact,
  CompanyEmail: company.email,
};

/** No language stands for English. */
const labelRequest = { LanguageId: 1 as number | null, LabelNames: [] as string[] };
const settings = { SelectedLanguageId: 0, SelectedCurrencyId: 0, MemberPushNotificationStatus: true };

export const shell = [
  open.get('/CommonUtility/GetAppLoadInformation', {}, () => appLoadInformation),

  open.post('CommonUtility/GetLabels', labelRequest, ({ LanguageId, LabelNames }, _, __, { report }) => {
    // An id that no language has is treated like null and takes the first language.
    const { code } = languages.find(({ id }) => id === LanguageId) ?? languages[0];
    // A name asked for twice is answered once, at its first place.
    const LanguageLabels = [...new Set(LabelNames)].map((key) => ({ key, value: labelText(key, code) }));
    for (const { key, value } of LanguageLabels) if (value === undefined) report(`the label "${key}" has no text`);
    // Labels without a text are left out of the reply after being reported. An empty text is not
    // undefined and would stay.
    return { LanguageLabels: LanguageLabels.filter(({ value }) => value !== undefined) };
  }),

  open.get('/CommonUtility/GetMemberMenu', {}, (_, member) => ({ Categories: member ? memberMenu : [] })),

  post('/CommonUtility/UpdateMemberAppSetting', settings, (chosen, member) => {
    const language = languages.find(({ id }) => id === chosen.SelectedLanguageId);
    const currency = currencies.find(({ id }) => id === chosen.SelectedCurrencyId);
    // Both lookups come before any change, so a known language with an unknown currency leaves the
    // member exactly as before.
    if (!language || !currency) return refusal(400, 'This language or currency is not available.');
    // Writes to the existing member object, so all three choices take effect together, without a
    // separate step to store them.
    Object.assign(member, { language, currency, notifications: chosen.MemberPushNotificationStatus });
    return true;
  }),

  post('/CommonUtility/UpdateMemberCurrency', { s: json(0) }, ({ s }, member) => {
    // `s` is the bare id as JSON, not an object. Language and notifications keep their values
    // here.
    const currency = currencies.find(({ id }) => id === s);
    if (!currency) return refusal(400, 'This currency is not available.');
    member.currency = currency;
    return true;
  }),

  get('/MyDetails/NotificationsCount', {}, (_, member, { notices }) =>
    envelope({ notificationCount: notices.filter(({ to, read }) => to === member && !read).length }),
  ),
];
