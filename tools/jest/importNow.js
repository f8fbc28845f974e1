// import('x') becomes Promise.resolve().then(() => require('x')).
module.exports = ({ template }) => {
  const now = template.expression('Promise.resolve().then(() => require(SOURCE))');
  const replace = (path, source) => path.replaceWith(now({ SOURCE: source }));
  return {
    visitor: {
      ImportExpression: path => replace(path, path.node.source),
      CallExpression: path => path.node.callee.type === 'Import' && replace(path, path.node.arguments[0]),
    },
  };
};
