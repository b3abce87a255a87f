/**
 * The names under which server state is cached. A key reaches every entry that begins with it, so a `…Root` refreshes
 * its whole family; nothing is stored under a root. A part that may be absent leaves a fixed word, which keeps the
 * key's length.
 *
 * Exercise palette, suggestions and guides are also kept on the device: when the shape of what they cache changes,
 * the version word in their key changes too.
 */
export const queryKeys = {
  all: ['trainee'],
  bootstrap: ['trainee', 'bootstrap'],
  kycAnswers: ['trainee', 'kyc-answers'],
  handoff: ['trainee', 'handoff'],
  foodPreferences: ['trainee', 'food-preferences'],
  pregnancyCap: ['trainee', 'pregnancy-cap'],
  reminders: ['trainee', 'reminders'],
  coachingNotifications: ['trainee', 'coachingNotifications'],
  gymProfile: ['trainee', 'gym-profile'],
  /** What the service says of a draft, which every change of it changes. */
  programImportRemarks: (importId: string, revision: number) => [
    'trainee',
    'program-import',
    'remarks',
    importId,
    revision,
  ],
  programImportPartners: (importId: string, revision: number, sessionIndex: number, lineIndex: number) => [
    'trainee',
    'program-import',
    'partners',
    importId,
    revision,
    sessionIndex,
    lineIndex,
  ],
  /** Job ids without doubles and sorted, so that the same jobs share an entry. */
  backgroundMeals: (jobIds: readonly string[]) => ['trainee', 'background-meals', ...jobIds],
  foodSearch: (query: string) => ['trainee', 'food-search', query],
  dailyMotivationRoot: ['trainee', 'daily-motivation'],
  dailyMotivation: (dayKey: string, timeZone: string) => ['trainee', 'daily-motivation', dayKey, timeZone],
  chatOpenings: () => ['trainee', 'chat-openings'],

  chatRoot: ['trainee', 'chat'],
  chatDailyRoot: ['trainee', 'chat', 'daily'],
  chatDaily: (day: string) => ['trainee', 'chat', 'daily', day],
  chatList: ['trainee', 'chat', 'list'],
  linkPreview: (url: string) => ['trainee', 'chat', 'link', url],
  chat: (conversationId?: string | null) => ['trainee', 'chat', 'conversation', conversationId ?? 'pending'],

  waterRoot: ['trainee', 'water'],
  water: (localDate: string) => ['trainee', 'water', localDate],
  nutritionRoot: ['trainee', 'nutrition'],
  nutrition: (localDate: string) => ['trainee', 'nutrition', localDate],
  nutritionTodayRoot: ['trainee', 'nutrition', 'current'],
  nutritionToday: (day: string) => ['trainee', 'nutrition', 'current', day],
  todaySuggestions: (day: string) => ['trainee', 'nutrition', 'today-suggestions', day],
  pendingMealReviews: ['trainee', 'nutrition', 'pending-reviews'],
  frequentFoods: ['trainee', 'nutrition', 'frequent-foods'],
  favoriteMeals: ['trainee', 'nutrition', 'favorite-meals'],
  loggedMeal: (mealId?: string | null) => ['trainee', 'nutrition', 'meal', mealId ?? 'none'],
  mealDiscoveryRoot: ['trainee', 'meal-discovery'],
  dinnerTime: ['trainee', 'meal-discovery', 'dinner-time'],
  mealRecommendations: ['trainee', 'meal-discovery', 'recommendations'],
  recipe: (recipeId: string, recipeVersionId: string) => [
    'trainee',
    'meal-discovery',
    'recipe',
    recipeId,
    recipeVersionId,
  ],

  trainingRoot: ['trainee', 'training'],
  /** Without a date it begins every `trainingToday` key. */
  training: (localDate?: string | null) => ['trainee', 'training', localDate ?? 'current'],
  trainingToday: (day: string) => ['trainee', 'training', 'current', day],
  cardioOptions: (trigger: string) => ['trainee', 'training', 'cardio-options', trigger],
  planFreshness: ['trainee', 'training', 'plan-freshness'],
  programPreviewAll: ['trainee', 'training', 'program-preview'],
  programPreview: (
    split?: string | null,
    demand?: number | null,
    sessionsPerWeek?: number | null,
    trainingAnswers?: string | null,
  ) => [
    'trainee',
    'training',
    'program-preview',
    split ?? 'none',
    demand ?? 'stored',
    sessionsPerWeek ?? 'stored',
    trainingAnswers ?? 'stored',
  ],
  workoutOffers: ['trainee', 'training', 'offers'],
  /** Never fetched: the plan whose notice the trainee put away. */
  stalePlanDismissed: ['trainee', 'training', 'stale-plan-dismissed'],
  /** Never fetched: whether that proposal of a time was put away. */
  trainingProposalDismissed: (
    planId?: string | null,
    timeProposalAttemptId?: string | null,
    requestFingerprint?: string | null,
    sessionMinutes?: number | null,
  ) => [
    'trainee',
    'training',
    'proposal-dismissed',
    planId ?? null,
    timeProposalAttemptId ?? null,
    requestFingerprint ?? null,
    sessionMinutes ?? null,
  ],
  workoutSession: ['trainee', 'workout-session'],
  partialSession: ['trainee', 'partial-session'],
  sessionRecordsRoot: ['trainee', 'session-records'],
  sessionRecords: (sessionId: string) => ['trainee', 'session-records', sessionId],
  workoutSessionById: (sessionId: string) => ['trainee', 'workout-session-by-id', sessionId],
  swapAlternativesRoot: ['trainee', 'swap-alternatives'],
  swapAlternatives: (sessionExerciseId?: string | null, performedExerciseId?: string | null) => [
    'trainee',
    'swap-alternatives',
    sessionExerciseId ?? 'none',
    performedExerciseId ?? 'none',
  ],
  planAlternativesRoot: ['trainee', 'plan-alternatives'],
  /** Places change with every edit of the programme, so the exercise itself belongs to the key. */
  planAlternatives: (sessionIndex: number, exerciseIndex: number, exercise: string) => [
    'trainee',
    'plan-alternatives',
    sessionIndex,
    exerciseIndex,
    exercise,
  ],
  priorSetsRoot: ['trainee', 'prior-sets'],
  priorSets: (sessionId: string, exerciseSignature: string) => [
    'trainee',
    'prior-sets',
    sessionId,
    exerciseSignature,
  ],
  warmupDrawers: ['trainee', 'warmup-drawers'],
  warmupOffer: (sessionId: string, sessionExerciseId: string) => [
    'trainee',
    'warmup-offer',
    sessionId,
    sessionExerciseId,
  ],
  exerciseSuggestionsRoot: ['trainee', 'exercise-suggestions'],
  exerciseSuggestions: (muscleGroups: readonly string[]) => [
    'trainee',
    'exercise-suggestions',
    muscleGroups.join('|'),
  ],
  exercisePalette: ['trainee', 'exercise-palette', 'v3-with-card-image'],
  exerciseGuide: (nameEn: string) => ['trainee', 'exercise-guide', 'v2-sex-media', nameEn],

  progressRoot: ['trainee', 'progress'],
  progress: (rangeDays: number, today: { food: string; movement: string }) => [
    'trainee',
    'progress',
    rangeDays,
    today.food,
    today.movement,
  ],
  journey: ['trainee', 'journey'],
  journeyToday: (day: string) => ['trainee', 'journey', day],

  activityHistory: ['trainee', 'activity-history'],
  /** Out of the phone's health store, so no refreshing of what the service told reaches it. */
  activityDetail: (id: string) => ['activity-detail', id],
} as const;
