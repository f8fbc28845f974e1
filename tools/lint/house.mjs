import { relative, resolve } from 'node:path';
import { isHookOrComponent, storeReaders } from './readers.mjs';

/** The folders of a feature from which others may import. */
const open = ['data', 'shared'];
/** All folders of a feature, or of one of its parts. */
const rooms = [...open, 'screens', 'components', 'logic', 'texts'];

/** The floors of the house, lowest first: a file imports from its own floor or from below. */
const floors = ['platform', 'base', 'server', 'components', 'features', 'app'];
/**
 * The features, lowest first: each imports only from those before it, so that no two import each other. After a colon
 * stand the parts of a large feature, in the same kind of order.
 */
const features = [
  'person: signIn profile family',
  'places',
  'loyalty',
  'surveys',
  'payment',
  'documents',
  'doctors: profile listing clinics',
  'pharmacy: advisor product catalogue prescriptions orders cart checkout',
  'health: profile readings breathing records notifications',
  'appointments: documents',
  'programmes',
  'homecare: catalogue cart checkout visits',
  'packages: catalogue checkout mine partners',
  'activities',
  'content',
  'booking: quick instant checkout programme',
  'search',
  'account: lists help settings overview',
  'home',
  'cards',
].map(line => line.split(': '));
const source = resolve(import.meta.dirname, '../../src');
/** The path of a file below `src`; for others it begins with "..". */
const placeOf = file => relative(source, file).replaceAll('\\', '/');
const isUnder = (path, folder) => path === folder || path.startsWith(`${folder}/`);
const floorOf = path => floors.indexOf(path.split('/')[0]);
/** The feature's place in the order, and the part's place within its feature. Both are -1 for other files. */
function orderOf(path) {
  const [, name, part] = /^features\/([^/]+)\/([^/]+)/.exec(path) ?? [];
  const at = features.findIndex(([feature]) => feature === name);
  return { at, part: features[at]?.[1]?.split(' ').indexOf(part) ?? -1 };
}
/** The folder in which a file lies, if it's neither a room nor a part of its feature. */
function strangeFolder(path) {
  const [, name, ...folders] = path.split('/').slice(0, -1);
  const parts = features.find(([feature]) => feature === name)?.[1]?.split(' ') ?? [];
  const room = parts.includes(folders[0]) ? folders[1] : folders[0];
  return room && !rooms.includes(room) ? room : undefined;
}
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
      if (!feature || floorOf(from) !== floorOf(to)) return;
      const [here, there] = [orderOf(from), orderOf(to)];
      if (there.at > here.at || (there.at === here.at && here.part >= 0 && there.part > here.part)) {
        context.report({
          node,
          message: `${to} stands behind this one in the order of features (tools/lint/house.mjs): have it registered, or move what both need.`,
        });
      }
      if (feature === featureOf(from)) return;
      if (!open.includes(to.split('/')[2])) {
        context.report({
          node,
          message: `${feature} shows other features only its ${open.join('/ and ')}/.`,
        });
      }
    };
    return {
      Program(node) {
        if (featureOf(from) && orderOf(from).at < 0)
          context.report({ node, message: `${featureOf(from)} has no place in the order of features yet.` });
        const strange = featureOf(from) && strangeFolder(from);
        if (strange)
          context.report({
            node,
            message: `${strange}/ is none of the rooms (${rooms.join(', ')}). If it's a new part of ${featureOf(from)}, enter it in the order of features (tools/lint/house.mjs).`,
          });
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

/** Methods that call their callback at once, and so while drawing. */
const atOnce = ['map', 'flatMap', 'filter', 'find', 'some', 'every', 'reduce', 'forEach'];
const isFunction = ({ type }) =>
  ['FunctionDeclaration', 'FunctionExpression', 'ArrowFunctionExpression'].includes(type);

/**
 * The name of the function that runs this node when it is called itself; undefined if the node is in a callback that
 * runs later.
 */
function runsIn(node) {
  for (let at = node.parent; at; at = at.parent) {
    if (!isFunction(at)) continue;
    const { parent } = at;
    if (parent.type === 'CallExpression' && atOnce.includes(parent.callee.property?.name)) continue;
    return at.id?.name ?? (parent.type === 'VariableDeclarator' ? parent.id.name : undefined);
  }
}

/** Refuses `join(', ')` for texts that users see or hear. Reports have the same comma in every language. */
const commas = {
  create(context) {
    if (floorOf(placeOf(context.filename)) < floors.indexOf('components')) return {};
    return {
      CallExpression(node) {
        if (node.callee.property?.name !== 'join' || node.arguments[0]?.value !== ', ') return;
        context.report({ node, message: 'Arabic has a comma of its own: take inOneBreath.' });
      },
    };
  },
};

let found;

/**
 * Refuses to read the store through its handle while drawing: React Compiler would keep the first value. Hooks read it.
 */
const drawing = {
  create(context) {
    if (floorOf(placeOf(context.filename)) < 0 || /\.test\.tsx?$/.test(context.filename)) return {};
    found ??= storeReaders(source);
    const imports = found.imports.get(context.filename);
    return {
      CallExpression(node) {
        const { callee } = node;
        const isStore = callee.object?.name === 'store' && callee.property?.name === 'getState';
        const key = callee.name && (imports?.get(callee.name) ?? `${context.filename}#${callee.name}`);
        if (!isStore && !found.readers.has(key)) return;
        const place = runsIn(node);
        if (!place || !isHookOrComponent(place)) return;
        context.report({
          node,
          message: `${place} reads the store through ${isStore ? 'its handle' : callee.name}, and React Compiler keeps the first answer: use a hook.`,
        });
      },
    };
  },
};

/** What analytics hear of a feature stands together, in tables. Only a single event may stand where it happens. */
const reports = {
  create(context) {
    if (!featureOf(placeOf(context.filename)) || /\.test\.tsx?$/.test(context.filename)) return {};
    let isFirst = true;
    return {
      CallExpression(node) {
        if (node.callee.name !== 'createEvent') return;
        const [name] = node.arguments;
        const isNamed = name?.type === 'Literal' || name?.type === 'MemberExpression';
        if (!isFirst || !isNamed)
          context.report({
            node,
            message: 'More than one event: they belong into src/base/analytics/events.',
          });
        isFirst = false;
      },
    };
  },
};

/** Words that are written into a screen would stay English in Arabic. */
const words = {
  create(context) {
    if (floorOf(placeOf(context.filename)) < 0 || context.filename.endsWith('.test.tsx')) return {};
    return {
      JSXText(node) {
        if (/\p{L}{2}/u.test(node.value))
          context.report({ node, message: 'Texts stand in texts/en.json and texts/ar.json.' });
      },
    };
  },
};

/** `findBy…` waits by itself. Two waits in one another go on after the test, and the next one fails for it. */
const waits = {
  create: context => ({
    CallExpression(node) {
      if (node.callee.name === 'waitFor' && node.arguments[0]?.async)
        context.report({ node, message: 'A wait inside another outlives its test: take getBy… in waitFor.' });
    },
  }),
};

export default {
  meta: { name: 'house' },
  rules: { imports, colours, commas, drawing, reports, waits, words },
};
