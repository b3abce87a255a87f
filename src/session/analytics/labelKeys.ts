import { resources } from '@/session/i18n/t';

/** A text that several namespaces hold is named after the first of these. */
const NAMING_ORDER = ['common', 'app', 'onboarding', 'gym', 'pages', 'today', 'training', 'ui', 'dev'];

let keyOfText: Map<string, string> | undefined;

function mapTexts(): Map<string, string> {
  const keys = new Map<string, string>();
  for (const namespace of NAMING_ORDER) {
    for (const [path, text] of Object.entries(resources.he[namespace] ?? {})) {
      if (!text.includes('{{') && !keys.has(text)) keys.set(text, `${namespace}:${path}`);
    }
  }
  return keys;
}

/** The key of the text that a control shows: it names the control without telling what the trainee wrote. */
export function labelKey(text: string | null | undefined): string | null {
  const label = text?.trim();
  if (!label) return null;
  keyOfText ??= mapTexts();
  return keyOfText.get(label) ?? null;
}
