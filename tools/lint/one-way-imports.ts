import type { Rule } from 'eslint';
import { posix, sep } from 'node:path';

/** Folders below src/app that hold areas, not files of their own. */
const groups = ['reports', 'shop'];
const base = ['core', 'labels'];

/** The part of the app that a file below src/app belongs to: `core`, `wallet`, `shop/orders`. */
const partOf = (file: string) => file.split('/', groups.includes(file.split('/')[0]) ? 2 : 1).join('/');

function fault(from: string, to: string): string | undefined {
  const [user, used] = [partOf(from), partOf(to)];
  if (user === used || base.includes(used)) return undefined;
  if (base.includes(user)) return `${user}/ is the ground of the app and knows nothing of ${used}/.`;
  if (used === 'shell') return 'Only src/main.ts uses shell/.';
  if (/-service$/.test(to)) return undefined;
  if (user === 'shell') return /\/routes$/.test(to) ? undefined : `shell/ uses only the routes and services of ${used}/.`;
  return /-types$/.test(to) ? undefined : `${user}/ uses only the services and types of ${used}/.`;
}

/** Arrows point one way: screen, area service, core. */
export const oneWayImports: Rule.RuleModule = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const [, from] = context.filename.split(sep).join('/').split('/src/app/');
    if (!from) return {};
    const check = (node: Rule.Node & { source?: unknown }) => {
      const { value } = (node.source ?? {}) as { value?: unknown };
      if (typeof value !== 'string' || !value.startsWith('.')) return;
      const to = posix.join(posix.dirname(from), value).replace(/\.ts$/, '');
      const message = to.startsWith('..') ? undefined : fault(from, to);
      if (message) context.report({ node, message });
    };
    return { ImportDeclaration: check, ImportExpression: check, ExportNamedDeclaration: check, ExportAllDeclaration: check };
  },
};
