/*
 * Works out which parts of a muscle group an exercise trains, using only its English name and its
 * movement patterns. The words are first brought into one plain form, and then each muscle group
 * is looked up in `RULES` on its own. The first rule that fits both the words and the role gives
 * the parts; without one, the group's full list from `subgroupsOf` is used. The results of the
 * groups are joined in the order the groups were given, with repeats removed.
 */
import type { MuscleGroup } from '@/contracts/exercises/muscles';
import { type MuscleSubgroup, subgroupsOf } from './muscleSubgroups';

/**
 * Whether the given muscles are the main ones or the helping ones. It matters only for rules that
 * carry a role; the others apply to both.
 */
type Role = 'primary' | 'secondary';

/**
 * `patterns` takes plain strings, so a pattern that no rule mentions is accepted and simply has no
 * effect on the match.
 */
type DescribedExercise = { nameEn: string; patterns: readonly string[] };

/** What an exercise's words say of one muscle group; the first rule whose words are there counts. */
type Rule = [words: RegExp, subgroups: readonly MuscleSubgroup[], onlyAs?: Role];

/**
 * Shared by two shoulder rules: one for presses, one for overhead work and loaded carries. They
 * stay apart in the list, but both have to come after the secondary-only rules, which name the
 * front part alone for a horizontal push.
 */
const DELTOID_FRONT_AND_SIDE = ['anterior_deltoid', 'lateral_deltoid'] as const;
/**
 * Given only when the words tell no more than some rotation or mobility work. External and
 * internal rotation have their own rules earlier in the list and name fewer parts.
 */
const ROTATOR_CUFF = ['supraspinatus', 'infraspinatus', 'teres_minor', 'subscapularis'] as const;
/**
 * Used alone when the words name the gastrocnemius without a side, and together with the soleus
 * for a general calf raise.
 */
const BOTH_GASTROCNEMII = ['gastrocnemius_medial_head', 'gastrocnemius_lateral_head'] as const;

/**
 * Order decides, so narrow rules stand before broad ones: 'incline push up' must meet its own rule
 * before the later one for any 'push up'. The empty pattern `(?:)` matches every text and
 * therefore ends a list; for shoulders the secondary one comes first, or it would never be
 * reached. Groups without an entry, such as the quadriceps, always give all their parts. Write the
 * words in lower case with single spaces and no punctuation, as the text is brought into that
 * form. Leave out the `g` flag, since `test` would then remember its position between calls.
 */
const RULES: Partial<Record<MuscleGroup, readonly Rule[]>> = {
  chest: [
    // Raised feet load the upper chest, raised hands the lower: the other way round than on a bench.
    [/feet elevated|decline push up/u, ['upper_chest']],
    [/hands elevated|incline push up/u, ['lower_chest']],
    [
      /upper chest|low to high|incline(?:\s+\w+){0,2}\s+(?:bench|press|fly)|horizontal push incline/u,
      ['upper_chest'],
    ],
    [
      /lower chest|high to low|decline(?:\s+\w+){0,2}\s+(?:bench|press|fly)|horizontal push decline|\bdip/u,
      ['lower_chest'],
    ],
    [/middle chest|flat|floor press|horizontal push flat|bench press|push up/u, ['middle_chest']],
  ],
  shoulders: [
    [/external rotation/u, ['infraspinatus', 'teres_minor']],
    [/internal rotation/u, ['subscapularis']],
    [/scaption|full can|supraspinatus/u, ['supraspinatus', 'lateral_deltoid']],
    [
      /rear delt|rear lateral|reverse (?:fly|pec)|face pull|back fly|backward.*throw|row to neck|\bywt|t position/u,
      ['posterior_deltoid'],
    ],
    [/\blateral\b|side raise|upright row|high pull|power partial/u, ['lateral_deltoid']],
    [
      /front raise|front delt|anterior|front plate|straight raise|car driver|bus driver/u,
      ['anterior_deltoid'],
    ],
    [
      /anti extension|rollout|mountain climber|burpee|push up|bench dip|triceps press|elbow extension/u,
      ['anterior_deltoid'],
      'secondary',
    ],
    [/horizontal push/u, ['anterior_deltoid'], 'secondary'],
    [/horizontal pull|vertical pull|\brow\b|pulldown|pull up|chin up/u, ['posterior_deltoid'], 'secondary'],
    [
      /\bpress(?:es)?\b|jammer|log lift|circus bell|rack delivery|\bjerk\b|handstand push up|vertical push/u,
      DELTOID_FRONT_AND_SIDE,
    ],
    [/overhead|snatch|\bclean\b|loaded carry|turkish get up|crucifix|iron cross/u, DELTOID_FRONT_AND_SIDE],
    [/horizontal push|anti extension|plank|push up|bear walk|front lever/u, ['anterior_deltoid']],
    [/horizontal pull|vertical pull|\brow\b|pulldown|pull up|chin up|\bshrug/u, ['posterior_deltoid']],
    [/\braise\b/u, ['anterior_deltoid']],
    [/rotator cuff|rotation|circle|roll|dislocate|mobility|stretch/u, ROTATOR_CUFF],
    [/(?:)/u, ['anterior_deltoid', 'posterior_deltoid'], 'secondary'],
    [/(?:)/u, ['anterior_deltoid', 'lateral_deltoid', 'posterior_deltoid']],
  ],
  biceps: [
    [/brachialis|hammer|neutral grip|cross body|reverse curl|overhand|zottman/u, ['brachialis']],
    [/incline curl|bayesian curl|behind body|drag curl/u, ['biceps_long_head']],
    [/preacher|scott|concentration|inner biceps/u, ['biceps_short_head']],
    [/(?:)/u, ['biceps_long_head', 'biceps_short_head']],
  ],
  triceps: [
    [
      /(?:overhead|behind (?:the )?head).*(?:triceps|extension|pushdown)|(?:triceps|extension|pushdown).*overhead/u,
      ['triceps_long_head'],
    ],
    [/kickback/u, ['triceps_long_head']],
    [/reverse grip.*(?:pushdown|pressdown)/u, ['triceps_medial_head']],
    [/pushdown|pressdown|triceps extension/u, ['triceps_lateral_head', 'triceps_medial_head']],
  ],
  forearms: [
    [/pronat.*supinat|supinat.*pronat/u, ['pronators', 'supinators']],
    [/pronat/u, ['pronators']],
    [/supinat/u, ['supinators']],
    [/palms down|reverse wrist curl|extensor/u, ['wrist_extensors']],
    [/palms up|wrist curl|finger curl|flexor/u, ['wrist_flexors']],
    [/hammer|reverse curl|overhand curl/u, ['brachioradialis']],
    [/(?:)/u, ['wrist_flexors', 'wrist_extensors', 'brachioradialis']],
  ],
  abdominals: [
    [
      /oblique|side bend|lateral flexion|rotation|twist|wood chop|windshield/u,
      ['external_obliques', 'internal_obliques'],
    ],
    [/v up|jackknife|dragon flag|toes to bar/u, ['upper_rectus_abdominis', 'lower_rectus_abdominis']],
    [/leg raise|reverse crunch|knee raise|hip flexion core|scissor|flutter/u, ['lower_rectus_abdominis']],
    [
      /draw in|vacuum|pallof|anti rotation|plank|dead bug|hollow|rollout|anti extension/u,
      ['transverse_abdominis'],
    ],
    [/crunch|sit up|trunk flexion/u, ['upper_rectus_abdominis']],
  ],
  hamstrings: [
    [/biceps femoris long/u, ['biceps_femoris_long_head']],
    [/biceps femoris short/u, ['biceps_femoris_short_head']],
    [/semitendinosus/u, ['semitendinosus']],
    [/semimembranosus/u, ['semimembranosus']],
    [/medial hamstring/u, ['semitendinosus', 'semimembranosus']],
    [/lateral hamstring|biceps femoris/u, ['biceps_femoris_long_head', 'biceps_femoris_short_head']],
    [
      /romanian|\brdl\b|stiff leg|good morning|pull through|hinge bilateral/u,
      ['biceps_femoris_long_head', 'semitendinosus', 'semimembranosus'],
    ],
  ],
  glutes: [
    [/gluteus maximus/u, ['gluteus_maximus']],
    [/gluteus medius/u, ['gluteus_medius']],
    [/gluteus minimus/u, ['gluteus_minimus']],
    [/hip abduction|abductor|lateral walk|side lying leg raise/u, ['gluteus_medius', 'gluteus_minimus']],
    [
      /hip thrust|glute bridge|kickback|hip extension|pull through|hinge glute bridge|glute kickback|\bsquat\b|\blunge\b|deadlift|good morning/u,
      ['gluteus_maximus'],
    ],
  ],
  calves: [
    [/medial gastrocnemius/u, ['gastrocnemius_medial_head']],
    [/lateral gastrocnemius/u, ['gastrocnemius_lateral_head']],
    [/gastrocnemius/u, BOTH_GASTROCNEMII],
    [/\bsoleus\b/u, ['soleus']],
    [/tibialis anterior|anterior tibialis/u, ['tibialis_anterior']],
    [/^(?!.*(?:stretch|rock|mobility|smr)).*(?:dorsiflexion|reverse calf raise)/u, ['tibialis_anterior']],
    [/seated|bent knee/u, ['soleus']],
    [/calf raise|calf press|calf standing/u, [...BOTH_GASTROCNEMII, 'soleus']],
  ],
  neck: [
    [/chin to chest.*stretch/u, ['cervical_extensors']],
    [/front and back/u, ['deep_neck_flexors', 'cervical_extensors']],
    [/extension|face down|head harness/u, ['cervical_extensors']],
    [/side|lateral|scalene/u, ['sternocleidomastoid', 'scalenes']],
    [/rotation|\bturn\b/u, ['sternocleidomastoid']],
    [/chin to chest|\bfront\b|face up|chin tuck/u, ['deep_neck_flexors']],
  ],
  lats: [
    [/straight arm|pullover/u, ['lower_lats']],
    [/horizontal pull|\brow\b/u, ['middle_lats']],
  ],
  'lower back': [
    [/side bend|suitcase|lateral flexion|quadratus lumborum/u, ['quadratus_lumborum']],
    [/multifidus/u, ['multifidus']],
    [/deadlift|good morning|back extension|hyperextension|superman|trunk extension/u, ['erector_spinae']],
  ],
  'middle back': [
    [/teres major/u, ['teres_major']],
    [/thoracic erector/u, ['thoracic_erectors']],
    [/rhomboid|horizontal pull|\brow\b|scapular retraction|face pull|rear delt/u, ['rhomboids']],
  ],
  traps: [
    [/lower trap|\by raise|ytwl|trap 3|wall angel|scapular pull up/u, ['lower_trapezius']],
    [/middle trap|face pull|rear delt|scapular retraction/u, ['middle_trapezius']],
    [/upper trap|shrug|high pull|loaded carry/u, ['upper_trapezius']],
  ],
};

/** The parts of the muscles that an exercise works, told by its name and movement patterns; all parts if they tell nothing. */
export function inferMuscleSubgroups(
  { nameEn, patterns }: DescribedExercise,
  muscles: readonly MuscleGroup[],
  role: Role,
): MuscleSubgroup[] {
  // Name and patterns become one line of lower-case words, in which each run of other characters
  // turns into a single space. 'Incline Push-Up' with 'horizontal_push' reads 'incline push up
  // horizontal push', so one rule can match the name or the pattern. The name comes first, and a
  // rule anchored to the start, like the one for reverse calf raises, looks ahead through the
  // patterns too: the word 'mobility' there is enough to rule it out.
  const text = [nameEn, ...patterns]
    .join(' ')
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, ' ')
    .trim();
  const subgroups = muscles.flatMap((muscle) => {
    // A rule without a role fits both roles. One marked 'secondary' is skipped for main muscles,
    // and the search goes on to the later rules. So a push up gives the front part for helping
    // shoulders at an early rule, and for main shoulders only further down.
    const rule = RULES[muscle]?.find(([words, , onlyAs]) => (!onlyAs || onlyAs === role) && words.test(text));
    // No fitting rule means the words say nothing of this group, so all its parts are taken:
    // 'Incline Cable Thing' gives the three chest parts. A group missing from the parts table adds
    // nothing, rather than failing.
    return rule?.[1] ?? subgroupsOf(muscle);
  });
  // Two groups can share a part. A hip abduction for glutes and abductors names the gluteus medius
  // and minimus twice; the set keeps the first of each, so the order stays steady.
  return [...new Set(subgroups)];
}
