import { t } from '@/session/i18n/t';
import { stored } from '@/texts/stored';
import type { TextKey } from '@/texts/texts';

/** The text of a key that ends in a word of the service; null for a word that only a newer app knows. */
export const storedText = (key: string): string | null => (key in stored ? t(key as TextKey) : null);
