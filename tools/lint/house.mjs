import { relative, resolve } from 'node:path';
import { isHookOrComponent, storeReaders } from './readers.mjs';

/** The folders of a feature from which other features may import. */
const publicFolders = ['data', 'shared'];
/** All folders that a feature, or a part of it, may have. */
const featureFolders = [...publicFolders, 'screens', 'components', 'logic', 'texts'];

/** The layers of the source, in their order: a file only imports from its own layer or from earlier ones. */
const layers = ['platform', 'base', 'server', 'components', 'features', 'app'];
/**
 * The features, the lowest first: each one only imports from those before it, so that no two features import each
 * other. The parts of a large feature follow after the colon, in the same order.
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
/** The path of a file below `src`. For other files the path begins with "..". */
const getSourcePath = file => relative(source, file).replaceAll('\\', '/');
const isUnder = (path, folder) => path === folder || path.startsWith(`${folder}/`);
const getLayer = path => layers.indexOf(path.split('/')[0]);
/** The positions of a file's feature, and of its part within the feature. Both are -1 for other files. */
function getPosition(path) {
  const [, name, part] = /^features\/([^/]+)\/([^/]+)/.exec(path) ?? [];
  const index = features.findIndex(([feature]) => feature === name);
  return { index, part: features[index]?.[1]?.split(' ').indexOf(part) ?? -1 };
}
/** The folder of a file within its feature, if features may not have a folder of this name. */
function findUnknownFolder(path) {
  const [, name, ...folders] = path.split('/').slice(0, -1);
  const parts = features.find(([feature]) => feature === name)?.[1]?.split(' ') ?? [];
  const folder = parts.includes(folders[0]) ? folders[1] : folders[0];
  return folder && !featureFolders.includes(folder) ? folder : undefined;
}
/** The feature of a file, as `features/NAME`. */
const getFeature = path => /^features\/[^/]+/.exec(path)?.[0];

function resolveImport(from, name) {
  if (name.startsWith('@/')) return name.slice(2);
  if (!name.startsWith('.')) return undefined;
  return new URL(name, `file:///${from}`).pathname.slice(1);
}

const imports = {
  create(context) {
    const from = getSourcePath(context.filename);
    const isTest = /\.test\.tsx?$/.test(from);
    const check = node => {
      const to =
        node.source && typeof node.source.value === 'string' && resolveImport(from, node.source.value);
      if (!to || isTest || getLayer(from) < 0) return;
      if (getLayer(to) > getLayer(from)) {
        context.report({
          node,
          message: `${to} is in a later layer: let it register itself at start-up instead.`,
        });
      }
      const feature = getFeature(to);
      if (!feature || getLayer(from) !== getLayer(to)) return;
      const [importer, imported] = [getPosition(from), getPosition(to)];
      if (
        imported.index > importer.index ||
        (imported.index === importer.index && importer.part >= 0 && imported.part > importer.part)
      ) {
        context.report({
          node,
          message: `${to} belongs to a later feature or part (tools/lint/house.mjs): let it register itself, or move the code that both need.`,
        });
      }
      if (feature === getFeature(from)) return;
      if (!publicFolders.includes(to.split('/')[2])) {
        context.report({
          node,
          message: `Other features may import only from ${publicFolders.join('/ and ')}/ of ${feature}.`,
        });
      }
    };
    return {
      Program(node) {
        if (getFeature(from) && getPosition(from).index < 0)
          context.report({
            node,
            message: `Add ${getFeature(from)} to the list of features in tools/lint/house.mjs.`,
          });
        const unknownFolder = getFeature(from) && findUnknownFolder(from);
        if (unknownFolder)
          context.report({
            node,
            message: `Features have no folder ${unknownFolder}/, only ${featureFolders.join(', ')}. If it's a new part of ${getFeature(from)}, add it to the list in tools/lint/house.mjs.`,
          });
        if (from.startsWith('..') || getLayer(from) >= 0) return;
        context.report({
          node,
          message: `${from.split('/')[0]} is not a layer. The layers are ${layers.join(', ')}.`,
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
    if (isUnder(getSourcePath(context.filename), 'base/theme')) return {};
    return {
      Literal(node) {
        if (typeof node.value === 'string' && /^(#[0-9a-f]{3,8}|rgba?\(.*\))$/i.test(node.value)) {
          context.report({ node, message: 'Define colours in src/base/theme.' });
        }
      },
    };
  },
};

/** Methods that call their callback immediately, and so during the render. */
const immediateMethods = ['map', 'flatMap', 'filter', 'find', 'some', 'every', 'reduce', 'forEach'];
const isFunction = ({ type }) =>
  ['FunctionDeclaration', 'FunctionExpression', 'ArrowFunctionExpression'].includes(type);

/**
 * The name of the function that runs this node as a part of its own call; undefined if the node is in a callback that
 * runs later.
 */
function getRunningFunction(node) {
  for (let ancestor = node.parent; ancestor; ancestor = ancestor.parent) {
    if (!isFunction(ancestor)) continue;
    const { parent } = ancestor;
    if (parent.type === 'CallExpression' && immediateMethods.includes(parent.callee.property?.name)) continue;
    return ancestor.id?.name ?? (parent.type === 'VariableDeclarator' ? parent.id.name : undefined);
  }
}

/**
 * Refuses `join(', ')` for texts that users read or hear, because Arabic has another comma. Reports always use this
 * one.
 */
const commas = {
  create(context) {
    if (getLayer(getSourcePath(context.filename)) < layers.indexOf('components')) return {};
    return {
      CallExpression(node) {
        if (node.callee.property?.name !== 'join' || node.arguments[0]?.value !== ', ') return;
        context.report({ node, message: 'Arabic has another comma: use joinLabels.' });
      },
    };
  },
};

let storeAccess;

/**
 * Refuses functions that read the store directly during the render: React Compiler would keep the first value. Hooks
 * must read the store instead.
 */
const drawing = {
  create(context) {
    if (getLayer(getSourcePath(context.filename)) < 0 || /\.test\.tsx?$/.test(context.filename)) return {};
    storeAccess ??= storeReaders(source);
    const imports = storeAccess.imports.get(context.filename);
    return {
      CallExpression(node) {
        const { callee } = node;
        const isStore = callee.object?.name === 'store' && callee.property?.name === 'getState';
        const key = callee.name && (imports?.get(callee.name) ?? `${context.filename}#${callee.name}`);
        if (!isStore && !storeAccess.readers.has(key)) return;
        const functionName = getRunningFunction(node);
        if (!functionName || !isHookOrComponent(functionName)) return;
        context.report({
          node,
          message: `${functionName} reads the store through ${isStore ? 'its handle' : callee.name}, and React Compiler keeps the first value: use a hook.`,
        });
      },
    };
  },
};

/**
 * The analytics events of a feature are declared together, in tables. Only a single event may be created by its caller.
 */
const reports = {
  create(context) {
    if (!getFeature(getSourcePath(context.filename)) || /\.test\.tsx?$/.test(context.filename)) return {};
    let isFirst = true;
    return {
      CallExpression(node) {
        if (node.callee.name !== 'createEvent') return;
        const [name] = node.arguments;
        const isNamed = name?.type === 'Literal' || name?.type === 'MemberExpression';
        if (!isFirst || !isNamed)
          context.report({
            node,
            message: 'Declare several events as a table in src/base/analytics/events.',
          });
        isFirst = false;
      },
    };
  },
};

/** Refuses texts in the code of a screen, which would stay English in the Arabic app. */
const words = {
  create(context) {
    if (getLayer(getSourcePath(context.filename)) < 0 || context.filename.endsWith('.test.tsx')) return {};
    return {
      JSXText(node) {
        if (/\p{L}{2}/u.test(node.value))
          context.report({ node, message: 'Add texts to texts/en.json and texts/ar.json.' });
      },
    };
  },
};

/** Refuses async callbacks in `waitFor`: the inner wait would continue after the test, and make the next one fail. */
const waits = {
  create: context => ({
    CallExpression(node) {
      if (node.callee.name === 'waitFor' && node.arguments[0]?.async)
        context.report({
          node,
          message: 'The inner wait would continue after the test: use getBy… in waitFor.',
        });
    },
  }),
};

export default {
  meta: { name: 'house' },
  rules: { imports, colours, commas, drawing, reports, waits, words },
};
