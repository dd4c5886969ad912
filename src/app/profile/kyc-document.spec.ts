/*
 * Tests the rules, the default account type and the date conversion of KYC documents on two sample
 * records. Each row of the rules table lays its changes over the passport, builds a real form from
 * the result and compares the messages.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { entriesOf, kycRules, withReadableDates } from './kyc-document';
import type { KycDocumentRecord } from './profile-types';

/**
 * Valid as it stands, so the messages in a row come from that row's changes alone.
 */
const passport: KycDocumentRecord = {
  KycDocumentId: 2,
  Name: 'Passport',
  Status: 10,
  DocumentIdEnabled: true,
  DocumentId: 'P1234567',
  DocumentIdMinLength: 3,
  documentId_Regex: '^P',
  documentId_data_val_required: 'Number?',
  documentId_data_val_minlength: 'Too short',
  documentId_data_val_regex: 'No passport',
  Image1Enabled: true,
  DocumentImage1PictureId: 5,
  ApplyValidity: true,
  ExpiryDate: '1/2/2030',
  expirydate_data_val_required: 'Until when?',
};
/**
 * The id 4 makes it a bank document, so its number and picture flags have no effect on the rules.
 */
const bank: KycDocumentRecord = { KycDocumentId: 4, Name: 'Bank', Status: 0, DocumentIdEnabled: true, Image1Enabled: true, ApplyValidity: true, AccountType: ['Savings', 'Current'] };

// "P1" is shorter than 3, and "X123" is long enough but fails "^P". The pattern "[" cannot be
// compiled and therefore accepts everything. Without a number, the missing picture is not reported
// either.
it.each<[own: Partial<KycDocumentRecord>, messages: string[]]>([
  [{}, []],
  [{ DocumentId: null }, ['Number?']],
  [{ DocumentId: 'P1' }, ['Too short']],
  [{ DocumentId: 'X123' }, ['No passport']],
  [{ DocumentId: 'X123', documentId_Regex: '[' }, []],
  [{ DocumentImage1PictureId: 0, ExpiryDate: '' }, ['Until when?', 'Image.required']],
  [{ DocumentImage1PictureId: 0, DocumentIdEnabled: false }, []],
  [bank, ['AccNo', 'BankHolderName', 'IFSDCode', 'Bank']],
])('a document with %o is checked', (own, messages) => {
  const document = { ...passport, ...own };
  const fields = TestBed.runInInjectionContext(() => form(signal(entriesOf(document)), (path) => kycRules(path, () => document)));
  // Bank messages are label keys, so the field's name stands in for them: "KYCDocDtlsMPD_AccNo"
  // becomes "AccNo".
  const found = fields().errorSummary().map(({ message = '', fieldTree }) => (message.startsWith('account.') ? fieldTree().name().split(/KYCDocDtls(?:MPD_)?/)[1] : message));
  expect(found.toSorted()).toEqual(messages.toSorted());
});

it('the account type that shows is sent, chosen or not', () => {
  expect(entriesOf(bank).KYCDocDtlsMPD_AccType).toBe('Savings');
  expect(entriesOf({ ...bank, KYCDocDtlsMPD_AccType: 'Current' }).KYCDocDtlsMPD_AccType).toBe('Current');
});

// Midnight at +05:30 is 18:30 of the day before in UTC; adding half a day less a millisecond gives
// 06:29 on January 1. Noon in UTC ends just before midnight, still on that day.
it.each(['2025-01-01T12:00Z', '2025-01-01T00:00Z', '2025-01-01T00:00+05:30', '2025-01-01T00:00-08:00'])('dates in milliseconds, such as that of %s, become days and moments', (moment) => {
  expect(withReadableDates({ ...passport, ExpiryDate: `/Date(${Date.parse(moment)})/`, StatusOnUtc: '/Date(0)/', LastUpdatedOnUtc: null })).toMatchObject({
    ExpiryDate: '1/1/2025',
    StatusOnUtc: '1970-01-01T00:00:00.000Z',
    LastUpdatedOnUtc: null,
  });
});
