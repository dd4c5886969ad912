/*
 * Sets the lint rules for the repository, as a list of blocks that apply to the files they name.
 * TypeScript gets the strict and stylistic sets with type information; the app under src adds
 * Angular's rules and two of the project's own on imports. Templates have rules for themselves,
 * accessibility included. Where blocks overlap, the later one decides, so the exceptions stand
 * behind the rules they lift.
 */
import angular from 'angular-eslint';
import { defineConfig, globalIgnores } from 'eslint/config';
import typescript from 'typescript-eslint';
import { oneWayImports } from './tools/lint/one-way-imports.ts';
import { splitIonicImports } from './tools/lint/split-ionic-imports.ts';

export default defineConfig(
  globalIgnores(['dist', '.angular', 'android', 'ios', 'test-results', 'playwright-report']),
  {
    files: ['**/*.ts'],
    extends: [typescript.configs.strict, typescript.configs.stylistic],
    languageOptions: { parserOptions: { projectService: true } },
    rules: {
      'eqeqeq': ['error', 'always', { null: 'ignore' }],
      'no-console': ['error', { allow: ['info', 'warn', 'error'] }],
      '@typescript-eslint/await-thenable': 'error',
      '@typescript-eslint/no-base-to-string': 'error',
      '@typescript-eslint/no-extraneous-class': ['error', { allowWithDecorator: true }],
      '@typescript-eslint/no-floating-promises': ['error', { allowForKnownSafeCalls: [{ from: 'package', name: 'test', package: 'node:test' }] }],
      '@typescript-eslint/no-misused-promises': 'error',
      '@typescript-eslint/no-unnecessary-type-assertion': 'error',
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    plugins: { local: { rules: { 'one-way-imports': oneWayImports, 'split-ionic-imports': splitIonicImports } } },
    processor: angular.processInlineTemplates,
    rules: {
      'local/one-way-imports': 'error',
      'local/split-ionic-imports': 'error',
      'no-restricted-imports': [
        'error',
        ...['ionicons', 'ionicons/icons', '@ionic/angular/ion-icon'].map((name) => ({
          name,
          message: "Import single pictures, 'ionicons/heart.svg', and addIcons and IonIcon from core/widgets/icons.",
        })),
        {
          name: '@angular/common',
          allowImportNames: ['LocationChangeListener', 'LocationStrategy', 'NgComponentOutlet', 'NgTemplateOutlet', 'PathLocationStrategy', 'PlatformLocation'],
          message: 'Its pipes would load with the app itself. Write dates with core/forms/dates, amounts with core/forms/money.',
        },
        { name: '@ionic/angular/modal-controller', message: 'Dialogs opens and closes dialogs.' },
      ],
      'no-restricted-syntax': ['error', { selector: 'Literal[regex.pattern=/\\(\\?<[=!]/]', message: 'Below iOS 16.4 no file loads that looks behind.' }],
    },
  },
  { files: ['src/app/core/widgets/icons.ts', 'src/app/core/dialogs/modals.ts'], rules: { 'no-restricted-imports': 'off' } },
  { files: ['backoffice/**', 'journeys/**', 'tools/**'], rules: { '@typescript-eslint/no-non-null-assertion': 'off' } },
  // What runs in a terminal talks to it.
  { files: ['tools/**', 'backoffice/main.ts'], rules: { 'no-console': 'off' } },
  {
    files: ['src/**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
  },
);
