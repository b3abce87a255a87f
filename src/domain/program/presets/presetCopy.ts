/*
 * Gives a split its translated label and note, and narrows a preview's presets to those marked as
 * fitting, in their given order.
 */
import type { ProgramPreview, ProgramSplit } from '@/contracts/training/generation';
import { t } from '@/session/i18n/t';

export const programPresetCopy = (split: ProgramSplit): { label: string; note: string } => ({
  label: t(`training:programPresets.splits.${split}.label`),
  note: t(`training:programPresets.splits.${split}.note`),
});

export const fittingPresets = (presets: ProgramPreview['presets']): ProgramPreview['presets'] =>
  presets.filter(({ fit }) => fit === 'fits');
