/*
 * Turns the muscle groups of a day into a short Hebrew name. The groups are first mapped to the
 * tiles that contain them, accessory tiles are set aside, and what remains is sorted into push,
 * pull and legs. The checks run from the narrowest name to the widest, so their order decides the
 * result.
 */
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { MUSCLE_GROUP_TILES, muscleGroupLabel, muscleGroupTileOf } from '@/domain/exercises/muscles';
import { joinHebrew } from '@/domain/words/joinHebrew';
import { t } from '@/session/i18n/t';

/**
 * These are tile keys, as are the entries of the families below, and not muscle groups: lats, for
 * one, count through the tile that has them as a member.
 */
const ACCESSORIES = ['abdominals', 'forearms', 'neck'];
const FAMILIES = { push: ['chest', 'shoulders', 'triceps'], pull: ['back', 'biceps'], legs: ['legs'] };
type Family = keyof typeof FAMILIES;

const familyLabel = (family: Family): string =>
  family === 'legs' ? t('app:muscleFamilies.legs') : t(`training:programBuilder.day.focus.${family}`);

const groupLabel = (group: MuscleGroup): string => muscleGroupTileOf(group)?.label ?? muscleGroupLabel(group);

/** Without repeats, in the order of the groups. */
export const groupLabels = (groups: Iterable<MuscleGroup>): string[] => [
  ...new Set(Array.from(groups, groupLabel)),
];

/** What people call a day on which these muscles train; null for none. */
export function dayFocusName(groups: Iterable<MuscleGroup>, weekHasUpperDay = false): string | null {
  const chosen = new Set(groups);
  // Filtering the tile list keeps its order, so neither the order nor repeats of the incoming
  // groups affect the name.
  const tiles = MUSCLE_GROUP_TILES.filter(({ members }) => members.some((member) => chosen.has(member)));
  const [first] = tiles;
  if (!first) return null;
  const main = tiles.filter(({ key }) => !ACCESSORIES.includes(key));
  const [lead] = main;
  if (!lead) return tiles.length === 1 ? first.label : t('training:programBuilder.day.focus.accessory');
  if (main.length === 1 && lead.key !== 'legs') return lead.label;
  // Has to come before the families: biceps are pull and triceps are push, so together they would
  // be called an upper body day.
  if (main.every(({ key }) => key === 'biceps' || key === 'triceps')) {
    return t('training:programBuilder.day.focus.arms');
  }
  const families = (Object.keys(FAMILIES) as Family[]).filter((family) =>
    main.some(({ key }) => FAMILIES[family].includes(key)),
  );
  if (families.includes('push') && families.includes('pull')) {
    return t(`training:programBuilder.day.focus.${families.includes('legs') ? 'fullBody' : 'upper'}`);
  }
  if (families.length === 1 && families[0] === 'legs' && weekHasUpperDay) {
    return t('training:programBuilder.day.focus.lower');
  }
  return joinHebrew(families.map(familyLabel));
}

export const isUpperBodyDay = (groups: Iterable<MuscleGroup>): boolean =>
  dayFocusName(groups) === t('training:programBuilder.day.focus.upper');
