/*
 * Keeps the one table of muscle parts, from which the part type, the list of a group's parts and
 * the search words are all derived. Adding a part under its group is therefore enough for all
 * three. The table is grouped by muscle, while the words are looked up by part alone, so a flat
 * map is built from it once at load. The order within a group is the order in which `subgroupsOf`
 * returns its parts.
 */
import type { MuscleGroup } from '@/contracts/exercises/muscles';

/** The parts of each muscle group, with the words that people search for them. Two parts belong to two groups. */
const PARTS = {
  abdominals: {
    upper_rectus_abdominis: ['בטן עליונה'],
    lower_rectus_abdominis: ['בטן תחתונה'],
    external_obliques: ['אלכסונים חיצוניים'],
    internal_obliques: ['אלכסונים פנימיים'],
    transverse_abdominis: ['שריר הבטן הרוחבי', 'בטן רוחבית'],
  },
  abductors: {
    gluteus_medius: ['ישבן אמצעי'],
    gluteus_minimus: ['ישבן קטן'],
    tensor_fasciae_latae: ['TFL', 'מותח הפאשיה'],
  },
  adductors: {
    adductor_magnus: ['מקרב גדול'],
    adductor_longus: ['מקרב ארוך'],
    adductor_brevis: ['מקרב קצר'],
    gracilis: ['גרסיליס', 'מקרב דק'],
    pectineus: ['פקטינאוס', 'מסרקי'],
  },
  biceps: {
    biceps_long_head: ['ראש ארוך ביד קדמית'],
    biceps_short_head: ['ראש קצר ביד קדמית'],
    brachialis: ['ברכיאליס', 'זרועי'],
  },
  calves: {
    gastrocnemius_medial_head: ['ראש פנימי בתאומים'],
    gastrocnemius_lateral_head: ['ראש חיצוני בתאומים'],
    soleus: ['סולאוס', 'סוליה'],
    tibialis_anterior: ['שוק קדמית', 'שוק קדמי'],
  },
  chest: {
    upper_chest: ['חזה עליון'],
    middle_chest: ['חזה אמצעי'],
    lower_chest: ['חזה תחתון'],
  },
  forearms: {
    wrist_flexors: ['כופפי שורש כף היד'],
    wrist_extensors: ['פושטי שורש כף היד'],
    brachioradialis: ['ברכיורדיאליס', 'זרוע חישורי'],
    pronators: ['מסובבי אמה פנימה', 'מפנימי אמה'],
    supinators: ['מסובבי אמה החוצה', 'מחצני אמה'],
  },
  glutes: {
    gluteus_maximus: ['ישבן גדול'],
    gluteus_medius: ['ישבן אמצעי'],
    gluteus_minimus: ['ישבן קטן'],
  },
  hamstrings: {
    biceps_femoris_long_head: ['ראש ארוך בירך אחורית'],
    biceps_femoris_short_head: ['ראש קצר בירך אחורית'],
    semitendinosus: ['חצי־גידי', 'חצי גידי'],
    semimembranosus: ['חצי־קרומי', 'חצי קרומי'],
  },
  lats: {
    upper_lats: ['רחב גבי עליון', 'גב רחב עליון'],
    middle_lats: ['רחב גבי אמצעי', 'גב רחב אמצעי'],
    lower_lats: ['רחב גבי תחתון', 'גב רחב תחתון'],
  },
  'lower back': {
    erector_spinae: ['זוקפי הגב'],
    multifidus: ['מולטיפידוס', 'רב פיצולי'],
    quadratus_lumborum: ['מרובע המותניים'],
  },
  'middle back': {
    rhomboids: ['מעוינים'],
    teres_major: ['עגול גדול'],
    thoracic_erectors: ['זוקפי גב חזיים', 'זוקפי גב חזי'],
  },
  neck: {
    sternocleidomastoid: ['שריר הצוואר הקדמי', 'צוואר קדמי'],
    deep_neck_flexors: ['מכופפי צוואר עמוקים', 'כופפי צוואר עמוקים'],
    cervical_extensors: ['פושטי צוואר'],
    scalenes: ['שרירי הסקאלן', 'מדרגיים'],
  },
  quadriceps: {
    rectus_femoris: ['ישר הירך'],
    vastus_lateralis: ['רחב צידי', 'ירך קדמית חיצונית'],
    vastus_medialis: ['רחב תיכוני', 'ירך קדמית פנימית'],
    vastus_intermedius: ['רחב ביניים', 'ירך קדמית אמצעית'],
  },
  shoulders: {
    anterior_deltoid: ['כתף קדמית'],
    lateral_deltoid: ['כתף צידית'],
    posterior_deltoid: ['כתף אחורית'],
    supraspinatus: ['על־קוצי', 'על קוצי'],
    infraspinatus: ['תת־קוצי', 'תת קוצי'],
    teres_minor: ['עגול קטן'],
    subscapularis: ['תת־שכמתי', 'תת שכמי'],
  },
  traps: {
    upper_trapezius: ['טרפז עליון'],
    middle_trapezius: ['טרפז אמצעי'],
    lower_trapezius: ['טרפז תחתון'],
  },
  triceps: {
    triceps_long_head: ['ראש ארוך ביד אחורית'],
    triceps_lateral_head: ['ראש צידי ביד אחורית', 'ראש חיצוני ביד אחורית'],
    triceps_medial_head: ['ראש אמצעי ביד אחורית', 'ראש פנימי ביד אחורית'],
  },
} as const satisfies Record<MuscleGroup, Record<string, readonly string[]>>;

/**
 * Builds the key union group by group and then joins the results. Taking `keyof` of several groups
 * at once would leave only the keys they have in common, which for most pairs is none. So
 * `PartsOf<'chest'>` is the three chest parts, and for chest and lats together it is all six.
 */
type PartsOf<Group extends MuscleGroup> = { [G in Group]: keyof (typeof PARTS)[G] }[Group];
/**
 * All parts of all groups. The two that stand under both abductors and glutes appear once, as a
 * union has no repeats.
 */
export type MuscleSubgroup = PartsOf<MuscleGroup>;

/** None of a muscle that only a newer service knows. */
export const subgroupsOf = <Group extends MuscleGroup>(group: Group): PartsOf<Group>[] =>
  Object.keys(PARTS[group] ?? {}) as PartsOf<Group>[];

/**
 * A part that belongs to two groups is entered twice, and the later entry replaces the earlier
 * one. For the gluteus medius and minimus that is the entry under glutes. Both entries hold the
 * same words at present, so nothing is lost; when changing them, change both, or the words under
 * abductors will not be found.
 */
const WORDS = new Map<string, readonly string[]>(
  Object.values(PARTS).flatMap((parts) => Object.entries(parts)),
);

/**
 * The empty list covers a part that is not in the map, so callers can go through the result
 * without a check.
 */
export const muscleSubgroupWords = (subgroup: MuscleSubgroup): readonly string[] => WORDS.get(subgroup) ?? [];
