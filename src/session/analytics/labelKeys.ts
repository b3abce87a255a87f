import { texts } from '@/texts/texts';

/** A text that several namespaces hold is named after the first of these. */
const NAMING_ORDER = ['common', 'app', 'onboarding', 'gym', 'pages', 'today', 'training', 'ui', 'dev'];

let keyOfText: Map<string, string> | undefined;

function mapTexts(): Map<string, string> {
  const keys = new Map<string, string>();
  for (const namespace of NAMING_ORDER) {
    for (const [key, text] of Object.entries(texts)) {
      if (key.startsWith(`${namespace}:`) && !text.includes('{{') && !keys.has(text)) keys.set(text, key);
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
