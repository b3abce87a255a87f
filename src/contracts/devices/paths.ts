// Plain HTTPS paths under the service's origin. The home-screen widget and the watch call them by themselves, each
// with its own token.
export const WIDGET_TRAINEE_SNAPSHOT_PATH = '/trainee/widget-snapshot';

export const WATCH_TODAY_PATH = '/trainee/watch/today';
export const WATCH_SESSION_START_PATH = '/trainee/watch/session/start';
export const WATCH_SESSION_LOG_SET_PATH = '/trainee/watch/session/log-set';
export const WATCH_SESSION_FINISH_PATH = '/trainee/watch/session/finish';
export const WATCH_SESSION_EDIT_SET_PATH = '/trainee/watch/session/edit-set';
export const WATCH_SESSION_DELETE_SET_PATH = '/trainee/watch/session/delete-set';
export const WATCH_SESSION_READ_PATH = '/trainee/watch/session/read';
export const WATCH_SESSION_SKIP_WARMUP_PATH = '/trainee/watch/session/skip-warmup';
export const WATCH_FOOD_PATH = '/trainee/watch/food';
export const WATCH_FOOD_CONSUME_PATH = '/trainee/watch/food/consume';
export const WATCH_WATER_ADD_PATH = '/trainee/watch/water/add';
