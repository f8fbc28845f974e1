import { relative, resolve } from 'node:path';

/** The rooms that a feature shows to the others. */
const open = ['data', 'shared'];

/** The floors of the house, lowest first: a file imports from its own floor or from below. */
const floors = ['platform', 'base', 'server', 'components', 'features', 'app'];
const source = resolve(import.meta.dirname, '../../src');
/** Where a file stands in `src`; this begins with ".." for all others. */
const placeOf = file => relative(source, file).replaceAll('\\', '/');
const isUnder = (path, folder) => path === folder || path.startsWith(`${folder}/`);
const floorOf = path => floors.indexOf(path.split('/')[0]);
/** The feature that a file belongs to, as `features/NAME`. */
const featureOf = path => /^features\/[^/]+/.exec(path)?.[0];

function target(from, name) {
  if (name.startsWith('@/')) return name.slice(2);
  if (!name.startsWith('.')) return undefined;
  return new URL(name, `file:///${from}`).pathname.slice(1);
}

const imports = {
  create(context) {
    const from = placeOf(context.filename);
    const isTest = /\.test\.tsx?$/.test(from);
    const check = node => {
      const to = node.source && typeof node.source.value === 'string' && target(from, node.source.value);
      if (!to || isTest || floorOf(from) < 0) return;
      if (floorOf(to) > floorOf(from)) {
        context.report({
          node,
          message: `${to} is on a higher floor: have it registered at the start instead.`,
        });
      }
      const feature = featureOf(to);
      if (!feature || feature === featureOf(from) || floorOf(from) !== floorOf(to)) return;
      if (!open.includes(to.split('/')[2])) {
        context.report({
          node,
          message: `${feature} shows other features only its ${open.join('/ and ')}/.`,
        });
      }
    };
    return {
      Program(node) {
        if (from.startsWith('..') || floorOf(from) >= 0) return;
        context.report({
          node,
          message: `${from.split('/')[0]} is none of the floors: ${floors.join(', ')}.`,
        });
      },
      ImportDeclaration: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
      ImportExpression: check,
    };
  },
};

const colours = {
  create(context) {
    if (isUnder(placeOf(context.filename), 'base/theme')) return {};
    return {
      Literal(node) {
        if (typeof node.value === 'string' && /^(#[0-9a-f]{3,8}|rgba?\(.*\))$/i.test(node.value)) {
          context.report({ node, message: 'Colours stand in the theme.' });
        }
      },
    };
  },
};

export default { meta: { name: 'house' }, rules: { imports, colours } };
