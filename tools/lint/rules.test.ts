/*
 * Tries both lint rules on single statements through ESLint's RuleTester. For one-way-imports each
 * table row becomes a file name and an import; the rule compares paths only, so the files named
 * need not exist. For split-ionic-imports the rewritten text is compared too.
 */
import { RuleTester } from 'eslint';
import { test } from 'node:test';
import typescript from 'typescript-eslint';
import { oneWayImports } from './one-way-imports.ts';
import { splitIonicImports } from './split-ionic-imports.ts';

// RuleTester hands its cases to these, so each becomes a test of Node's runner.
RuleTester.it = RuleTester.itOnly = test;
const tester = new RuleTester({ languageOptions: { parser: typescript.parser } });

/**
 * The importing file as seen from src/app, then what it imports. The settings path joins to
 * ../../settings/local.json, which leaves src/app and so is not judged.
 */
const allowed = [
  ['core/server/transport.ts', '../state/values'],
  ['core/server/transport.ts', '../../../../settings/local.json'],
  ['wallet/statement-page.ts', '../core/server/transport'],
  ['wallet/statement-page.ts', './statement-filter'],
  ['wallet/statement-page.ts', '../shop/orders/order-service'],
  ['shop/orders/order-page.ts', '../checkout/checkout-types'],
  ['shell/app-routes.ts', '../wallet/routes'],
  ['shell/log-out.ts', '../access/sign-in-service'],
  ['../main.ts', './app/shell/app-component'],
];
/**
 * The row with epin/routes is here because only shell/ may import the routes of another area.
 */
const refused = [
  ['core/server/transport.ts', '../../wallet/wallet-service'],
  ['labels/label-service.ts', '../shell/landing'],
  ['wallet/statement-page.ts', '../epin/epin-page'],
  ['wallet/statement-page.ts', '../epin/routes'],
  ['wallet/statement-page.ts', '../shell/landing'],
  ['shop/orders/order-page.ts', '../checkout/checkout-page'],
  ['shell/app-routes.ts', '../wallet/statement-page'],
];
/**
 * Cutting out "/app/.." turns ../main.ts into /project/src/main.ts, a file outside src/app, for
 * which the rule checks nothing.
 */
const example = ([user, used]: string[], code = `import { x } from '${used}';`) => ({
  filename: `/project/src/app/${user}`.replace('/app/..', ''),
  code,
});
tester.run('one-way-imports', oneWayImports, {
  valid: allowed.map((row) => example(row)),
  invalid: [
    ...refused.map((row) => example(row)),
    example(refused[0], `const x = import('${refused[0][1]}');`),
    example(refused[0], `export * from '${refused[0][1]}';`),
  ].map((row) => ({ ...row, errors: 1 })),
});

tester.run('split-ionic-imports', splitIonicImports, {
  valid: ["import type { AlertButton } from '@ionic/angular';", "import { IonInput } from '@ionic/angular/ion-input';"],
  invalid: [
    {
      code: "import { IonInputOtp, provideIonicAngular as provide, createAnimation, type AlertButton } from '@ionic/angular';",
      output: [
        "import { IonInputOtp } from '@ionic/angular/ion-input-otp';",
        "import { provideIonicAngular as provide } from '@ionic/angular/provide';",
        "import { createAnimation } from '@ionic/core/components';",
        "import type { AlertButton } from '@ionic/angular';",
      ].join('\n'),
      errors: 1,
    },
  ],
});
