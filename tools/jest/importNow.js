// Replaces import('x') by Promise.resolve().then(() => require('x')). As in a bundle, a module that isn't an ES module,
// such as a JSON file, is its own default export.
module.exports = ({ template }) => {
  const createPromise = template.expression(`Promise.resolve().then(() =>
    (found => (found.__esModule ? found : { ...found, default: found }))(require(SOURCE)))`);
  const replace = (path, source) => path.replaceWith(createPromise({ SOURCE: source }));
  return {
    visitor: {
      ImportExpression: path => replace(path, path.node.source),
      CallExpression: path => path.node.callee.type === 'Import' && replace(path, path.node.arguments[0]),
    },
  };
};
