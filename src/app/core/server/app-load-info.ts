/*
 * Types the reply to the start-up request; the shapes of the languages, currencies and add-on menu
 * rows come from the app's state.
 */
import type { AddonMenuRow, CurrencyEntry, LanguageEntry } from '../state/values';

/** What the server says when the app starts. Any member may be missing. */
export interface AppLoadInfo {
  ServiceStatus: boolean | number;
  ServiceDownMessage: string;
  ServiceUpDateTime: string;
  AndroidMobileAppVersion: string;
  AppleMobileAppVersion: string;
  QuillonVersion: string;
  IsMandatoryUpdate: boolean;
  AdminLogoUrl: string;
  MinLogoUrl: string;
  IsEcommerce: boolean;
  IsRecharge: boolean;
  LanguageVersion: number;
  LanguageList: LanguageEntry[];
  CurrencyList: CurrencyEntry[];
  CurrencySymbol: string;
  /**
   * Null as a whole or without `Table`: check both before reading rows.
   */
  Fixedmenus: { Table?: AddonMenuRow[] } | null;
  CompanyAddress: string;
  CompanyContact: string;
  CompanyContactPerson: string;
  CompanyEmail: string;
  CompanyName: string;
}
