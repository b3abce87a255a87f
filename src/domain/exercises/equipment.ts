/*
 * Turns an equipment key into the words shown for it, by one lookup in a table.
 */
import { t } from '@/session/i18n/t';

/**
 * Translated once, when the module loads, so `t` must be able to answer by then, and a language
 * chosen later doesn't change these labels.
 */
const LABELS = new Map([
  ['bodyweight', t('gym:equipment.bodyweight')],
  ['barbell', t('gym:equipment.barbell')],
  ['machine', t('gym:equipment.machine')],
  ['cable', t('gym:equipment.cable')],
  ['dip_bar', t('gym:equipment.dip_bar')],
  ['medicine_ball', t('gym:equipment.medicine_ball')],
  ['mat', t('gym:equipment.mat')],
  ['dumbbell', t('gym:facts.dumbbells.label')],
  ['kettlebell', t('gym:fixtures.kettlebell')],
  ['band', t('gym:fixtures.band')],
  ['bench', t('gym:fixtures.bench')],
  ['pull_up_bar', t('gym:fixtures.pull_up_bar')],
  ['box', t('gym:fixtures.box')],
]);

/** A piece of equipment that the app has no word for keeps its own. */
export const equipmentLabel = (key: string): string => LABELS.get(key) ?? key;
