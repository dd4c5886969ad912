/*
 * Checks the rules, the preselection and the amount display of the add-money form. The rule cases
 * start from one complete form, change a few fields and compare the full list of messages, so an
 * unexpected extra message fails as well.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { form } from '@angular/forms/signals';
import { ChosenFile } from '../core/device/chosen-file';
import { addMoneyRules, emptyForm, enteredAmount, preselection, type AddMoneyForm } from './add-money-form';

const receipt = new ChosenFile(new Blob(['x']), 'receipt.jpeg', 'image/jpeg');
/**
 * Passes every rule, so the messages of a case come from the fields it changes.
 */
const right: AddMoneyForm = { ...emptyForm, amount: '12.5', method: 'Payments.BankTransfer', bank: 'First', transactionId: 'T1', receipt };

const noAmount = 'admin.traderewallet.fields.amount.greaterthanzero';
const noMethod = 'Member.AddMoney.paymoderequired';
const noBank = 'Member.AddMoney.bankNameRequired';
const noTransaction = 'Admin.TraderEwallet.Fields.TransactionID.Required';
const noProof = 'admin.add.money.request.payment.proof.error';

describe('request to add money', () => {
  // The empty form gets no bank message although banks exist, because the bank rule waits for a
  // payment method.
  it.each<[string, Partial<AddMoneyForm>, string[]]>([
    ['complete', {}, []],
    ['empty', emptyForm, [noAmount, noMethod, noTransaction, noProof]],
    ['amount below 0', { amount: '-1' }, [noAmount]],
    ['highest amount', { amount: '1000000000' }, []],
    ['amount above it', { amount: '1000000000.5' }, ['At most 1000000000']],
    ['blank transaction id', { transactionId: ' ' }, [noTransaction]],
    ['cash without a transaction id', { method: 'Payments.CashDeposit', transactionId: '' }, []],
    ['no bank', { bank: '' }, [noBank]],
    ['UPI without a bank', { method: 'Payments.UPI', bank: '' }, []],
    ['cash without a receipt', { method: 'Payments.CashDeposit', receipt: null }, [noProof]],
  ])('%s', (_, typed, messages) => {
    const values = { ...right, ...typed };
    // Banks are on offer in all cases, and each label reads "At most", which gives "At most
    // 1000000000" for an amount that is too high.
    const rules = addMoneyRules(() => true, () => 'At most');
    // Signal forms need an injection context when they are created.
    const fields = TestBed.runInInjectionContext(() => form(signal(values), rules));
    expect(fields().errorSummary().map(({ message }) => message)).toEqual(messages);
  });

  it.each([
    [['BankTransfer', 'RazorPay', 'UPI'], 'Payments.RazorPay'],
    [['CashDeposit', 'CheckMoneyOrder', 'CashOnDelivery', 'UPI'], ''],
  ])('%j offered: "%s" is chosen beforehand', (names, method) => {
    const methods = names.map((name) => ({ Name: name, PaymentMethodSystemName: 'Payments.' + name }));
    expect(preselection(methods)).toBe(method);
  });

  // ".5" already has a point and stays as typed; "12" gets two decimals.
  it.each([['12.5', '12.5'], ['12', '12.00'], ['.5', '.5'], ['', '0.00'], ['x', '0.00']])('"%s" shows as %s', (text, shown) =>
    expect(enteredAmount(text)).toBe(shown));
});
