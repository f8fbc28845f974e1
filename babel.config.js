module.exports = api => {
  api.cache.using(() => process.env.NODE_ENV);
  return {
    presets: [['babel-preset-expo', { 'react-compiler': {} }]],
    // Jest can't load modules later without a flag that breaks the navigation library.
    plugins: process.env.NODE_ENV === 'test' ? ['./tools/jest/importNow.js'] : [],
  };
};
