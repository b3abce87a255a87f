export const TRAINEE_CHAT_MAX_CHARS = 8000;

/** The heart is its emoji form: two code points. */
export const CHAT_REACTIONS = ['👍', '\u2764\uFE0F', '😂', '🔥', '😮', '🙏'] as const;

/** What the coach is busy with while a reply is prepared. */
export const CHAT_STREAM_STATUSES = ['meal', 'food', 'recipes', 'knowledge', 'working'] as const;

export const CHAT_CHECK_IN_KINDS = [
  'short_night',
  'busy_evening',
  'heavy_morning',
  'return_after_break',
  'return_follow_up',
] as const;

export const MEMORY_CARD_STATUSES = ['active', 'forgotten', 'corrected'] as const;
