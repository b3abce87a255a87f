import { stored } from '@/texts/stored';

/** A text that several namespaces hold is named after the first of these. */
const NAMING_ORDER = ['common', 'app', 'onboarding', 'gym', 'pages', 'today', 'training', 'ui', 'dev'];

let keyOfText = new Map<string, string>();
let mapped = 0;

/** There are more texts with every page. */
function mapTexts(): Map<string, string> {
  const texts = Object.entries(stored);
  if (texts.length === mapped) return keyOfText;
  mapped = texts.length;
  keyOfText = new Map();
  for (const namespace of NAMING_ORDER) {
    for (const [key, text = ''] of texts) {
      if (key.startsWith(`${namespace}:`) && !text.includes('{{') && !keyOfText.has(text)) {
        keyOfText.set(text, key);
      }
    }
  }
  return keyOfText;
}

/** The key of the text that a control shows: it names the control without telling what the trainee wrote. */
export function labelKey(text: string | null | undefined): string | null {
  const label = text?.trim();
  if (!label) return null;
  return mapTexts().get(label) ?? null;
}
