import type { Rule } from 'eslint';
import { createRequire } from 'node:module';

const { exports: entries } = createRequire(import.meta.url)('@ionic/angular/package.json') as { exports: Record<string, unknown> };
const entryByName: Record<string, string> = { IonRouterLinkWithHref: 'ion-router-link', provideIonicAngular: 'provide' };

/** Where a name can be had without everything else; what is no component or service comes from Ionic's core. */
function sourceOf(name: string): string {
  const entry = entryByName[name] ?? name.replace(/(?<!^)[A-Z]/g, '-$&').toLowerCase();
  return `./${entry}` in entries ? `@ionic/angular/${entry}` : '@ionic/core/components';
}

/** A single import from the package's index puts every component that any screen uses into the first load. */
export const splitIonicImports: Rule.RuleModule = {
  meta: { type: 'problem', schema: [], fixable: 'code' },
  create: (context) => ({
    ImportDeclaration(node) {
      if (node.source.value !== '@ionic/angular' || (node as { importKind?: string }).importKind === 'type') return;
      const imports = node.specifiers.map((specifier) => {
        const text = context.sourceCode.getText(specifier);
        if (text.startsWith('type ')) return `import type { ${text.slice(5)} } from '@ionic/angular';`;
        return `import { ${text} } from '${sourceOf(text.split(' ')[0])}';`;
      });
      context.report({
        node,
        message: 'Import each name from its own entry of @ionic/angular: only so does it load with its screen.',
        fix: (fixer) => fixer.replaceText(node, imports.join('\n')),
      });
    },
  }),
};
