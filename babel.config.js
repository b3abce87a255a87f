/** Tests have what the app fetches later at hand. */
const importByRequire = ({ template }) => {
  const later = template.expression('Promise.resolve().then(() => require(FILE))');
  return {
    visitor: {
      CallExpression(call) {
        if (call.node.callee.type === 'Import') call.replaceWith(later({ FILE: call.node.arguments[0] }));
      },
    },
  };
};

module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  if (api.env('test')) return { presets: ['babel-preset-expo'], plugins: [importByRequire] };
  // While the app is being worked on, all texts and pictures are there at once.
  const plugins = api.env('production') ? ['./scripts/bringAlong.cjs'] : [];
  if (!isWeb) return { presets: ['babel-preset-expo'], plugins };
  // Phones take the source of what animates as text, too, for a thread of its own. A browser has no use for it.
  return {
    presets: [['babel-preset-expo', { worklets: false, reanimated: false }]],
    plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }], ...plugins],
  };
};
