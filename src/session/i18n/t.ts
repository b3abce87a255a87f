import { createInstance } from 'i18next';
import { type TextKey, texts } from '@/texts/texts';

export const SUPPORTED_LOCALES = ['he'] as const;
export const NAMESPACES = [
  'onboarding',
  'common',
  'today',
  'training',
  'gym',
  'pages',
  'ui',
  'app',
  'dev',
] as const;
export const DEFAULT_NS = 'onboarding';

/** Our texts come in "one", "two" and a plain form; the runtime's own Hebrew rule calls 0.5 "one" as well. */
export const CATALOG_PLURAL_RULE = {
  select: (n: number) => (n === 1 ? 'one' : n === 2 ? 'two' : 'other'),
  resolvedOptions: () => ({ pluralCategories: ['one', 'two', 'other'] }),
} as Intl.PluralRules;

type PluralResolver = { getRule: (code: string, options?: { ordinal?: boolean }) => Intl.PluralRules };

export function applyCatalogPluralRule(pluralResolver: PluralResolver) {
  const runtimeRule = pluralResolver.getRule.bind(pluralResolver);
  pluralResolver.getRule = (code, options) =>
    options?.ordinal ? runtimeRule(code, options) : CATALOG_PLURAL_RULE;
}

export const resources = resourcesByNamespace();

function resourcesByNamespace() {
  const bundles: Record<string, Record<string, string>> = {};
  for (const [key, text] of Object.entries(texts)) {
    const [ns, path] = key.split(':', 2) as [string, string];
    bundles[ns] = bundles[ns] ?? {};
    bundles[ns][path] = text;
  }
  return { he: bundles };
}

// Ready at once: tables of labels look their texts up while their modules load.
const i18n = createInstance();
i18n.init({
  resources,
  lng: 'he',
  fallbackLng: 'he',
  ns: NAMESPACES,
  defaultNS: DEFAULT_NS,
  keySeparator: false,
  initAsync: false,
  returnNull: false,
  returnEmptyString: false,
  interpolation: { escapeValue: false },
});
applyCatalogPluralRule(i18n.services.pluralResolver);

export type TextOptions = { count?: number } & Record<string, string | number | undefined>;

/** The text of a key, with its placeholders filled; `count` picks the plural form. */
export function t(key: TextKey, options?: TextOptions): string {
  return i18n.t(key, options ?? {});
}

export function useTranslation() {
  return { t };
}
