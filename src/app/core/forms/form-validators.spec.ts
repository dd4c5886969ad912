import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { apply, form } from '@angular/forms/signals';
import { ComposeValidator, MatchPassword } from './form-validators';

describe('rules of forms', () => {
  it.each<[Parameters<typeof ComposeValidator>, string, string[]]>([
    [[30, '[a-zA-Z ]*', true], 'Amara Okafor', []],
    [[30, '[a-zA-Z ]*', true], '', ['required']],
    [[30, '[a-zA-Z ]*', 1], 'Amara 2', ['pattern']],
    [[30, 'a|b', true], 'ab', ['pattern']],
    [[30, 'Null', true], 'a'.repeat(31), ['maxLength']],
    [['Null', 'Null', 0], '', []],
  ])('%j of "%s": %j', (rules, name, kinds) => {
    const fields = TestBed.runInInjectionContext(() => form(signal({ name }), (path) => apply(path.name, ComposeValidator(...rules))));
    expect(fields.name().errors().map(({ kind }) => kind)).toEqual(kinds);
  });

  it.each([
    ['secret', 'secret', []],
    ['secret', 'Secret', ['MatchPassword']],
    ['secret', '', ['MatchPassword']],
    ['', '', ['required']],
  ])('password "%s" confirmed by "%s": %j', (NewPassword, ConfirmPass, kinds) => {
    const fields = TestBed.runInInjectionContext(() => form(signal({ NewPassword, ConfirmPass }), (path) => MatchPassword(path, '', '')));
    expect(fields.ConfirmPass().errors().map(({ kind }) => kind)).toEqual(kinds);
  });
});
