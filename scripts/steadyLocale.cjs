const { createElement, useMemo } = require('react');
const locale = require('react-native-web/dist/modules/useLocale/index.js');

/**
 * Takes the place of the web's own, which tells all that it holds of a new direction at each drawing: everything inside
 * a view with a `dir` was drawn anew with it.
 */
function LocaleProvider(props) {
  const provider = locale.LocaleProvider(props);
  const value = useMemo(() => provider.props.value, [props.direction, props.locale]);
  return createElement(provider.type, { value }, props.children);
}

module.exports = { ...locale, LocaleProvider };
