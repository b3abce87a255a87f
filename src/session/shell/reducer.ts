import { type RestAction, type RestState, restMsLeft } from './rest';

export type ToastTone = 'receipt' | 'failure' | 'notice';
export interface ToastAction {
  label: string;
  run: () => void;
}

/** Short-lived facts that many screens share. */
export interface PersonalZoneState {
  dayIdx: number;
  /** The day picked in the date sheet, "YYYY-MM-DD"; "" is today. */
  pickedDate: string;
  dateSheetOpen: boolean;
  range: string;
  rest: RestState;
  /** How far the reading of a meal has come. */
  thinking: { errandId: string; sentence: string; at: number } | null;
  toast: string | null;
  /** Grows with every toast. */
  toastId: number;
  toastTone: ToastTone;
  toastAction: ToastAction | null;
  /** Open full-screen takeovers; no toast shows above them. */
  takeovers: number;
}

type ShellAction =
  | { type: 'TOAST'; msg: string; tone: ToastTone; action?: ToastAction }
  | { type: 'CLEAR_TOAST' }
  /** Nothing of one trainee reaches the next. */
  | { type: 'END_SESSION' }
  | { type: 'TAKEOVER_OPEN' }
  | { type: 'TAKEOVER_CLOSE' }
  | { type: 'PICK_DAY'; idx: number }
  | { type: 'OPEN_DATE_SHEET' }
  | { type: 'CLOSE_DATE_SHEET' }
  | { type: 'APPLY_DATE'; value: string }
  | { type: 'CLEAR_DATE' }
  | { type: 'SET_RANGE'; range: string }
  | { type: 'START_THINKING'; errandId: string; sentence: string }
  | { type: 'STEP_THINKING'; errandId: string; at: number }
  | { type: 'END_THINKING'; errandId: string };

export type PersonalZoneAction = ShellAction | RestAction;

export const initialState: PersonalZoneState = {
  dayIdx: 0,
  pickedDate: '',
  dateSheetOpen: false,
  range: '7',
  rest: { phase: 'idle' },
  thinking: null,
  toast: null,
  toastId: 0,
  toastTone: 'receipt',
  toastAction: null,
  takeovers: 0,
};

function shellReducer(state: PersonalZoneState, action: PersonalZoneAction): PersonalZoneState {
  switch (action.type) {
    case 'TOAST':
      return {
        ...state,
        toast: action.msg,
        toastId: state.toastId + 1,
        toastTone: action.tone,
        toastAction: action.action ?? null,
      };
    case 'CLEAR_TOAST':
      return { ...state, toast: null, toastAction: null };
    case 'END_SESSION':
      return { ...initialState, takeovers: state.takeovers };
    case 'TAKEOVER_OPEN':
      return { ...state, takeovers: state.takeovers + 1, toast: null, toastAction: null };
    case 'TAKEOVER_CLOSE':
      return { ...state, takeovers: Math.max(0, state.takeovers - 1) };
    case 'PICK_DAY':
      return { ...state, dayIdx: action.idx, pickedDate: '' };
    case 'OPEN_DATE_SHEET':
      return { ...state, dateSheetOpen: true };
    case 'CLOSE_DATE_SHEET':
      return { ...state, dateSheetOpen: false };
    case 'APPLY_DATE':
      return { ...state, pickedDate: action.value, dateSheetOpen: false };
    case 'CLEAR_DATE':
      return { ...state, pickedDate: '', dayIdx: 0, dateSheetOpen: false };
    case 'SET_RANGE':
      return { ...state, range: action.range };
    case 'START_THINKING':
      return { ...state, thinking: { errandId: action.errandId, sentence: action.sentence, at: 0 } };
    case 'STEP_THINKING':
      if (state.thinking?.errandId !== action.errandId) return state;
      return { ...state, thinking: { ...state.thinking, at: action.at } };
    case 'END_THINKING':
      return state.thinking?.errandId === action.errandId ? { ...state, thinking: null } : state;
    default:
      return state;
  }
}

const SHORTEST_REST_S = 15;
const LONGEST_REST_S = 300;
/** Taking time away never ends a rest at once. */
const LEAST_LEFT_MS = 5000;

export function restReducer(rest: RestState, action: PersonalZoneAction): RestState {
  switch (action.type) {
    case 'START_REST': {
      const { restId, seconds, context, at } = action;
      const target = Math.min(Math.max(seconds, SHORTEST_REST_S), LONGEST_REST_S);
      return { phase: 'running', restId, target, context, endsAt: at + target * 1000 };
    }
    case 'PAUSE_RESUME_REST': {
      if (rest.phase !== 'running' && rest.phase !== 'paused') return rest;
      const { restId, target, context } = rest;
      return rest.phase === 'running'
        ? { phase: 'paused', restId, target, context, leftMs: restMsLeft(rest, action.at) }
        : { phase: 'running', restId, target, context, endsAt: action.at + rest.leftMs };
    }
    case 'ADD_REST': {
      if (rest.phase !== 'running' && rest.phase !== 'paused') return rest;
      const leftMs = Math.max(LEAST_LEFT_MS, restMsLeft(rest, action.at) + action.sec * 1000);
      const target = Math.max(rest.target, Math.ceil(leftMs / 1000));
      return rest.phase === 'paused'
        ? { ...rest, target, leftMs }
        : { ...rest, target, endsAt: action.at + leftMs };
    }
    case 'END_REST':
      if (rest.phase === 'idle') return rest;
      return action.restId === undefined || action.restId === rest.restId ? { phase: 'idle' } : rest;
    case 'REST_ELAPSED': {
      if (rest.phase !== 'running') return rest;
      const { restId, target, context, endsAt } = rest;
      return { phase: 'done', restId, target, context, endedAt: endsAt };
    }
    case 'CLEAR_REST':
      return rest.phase === 'done' ? { phase: 'idle' } : rest;
    case 'HIDE_REST':
      return rest.phase === 'done' && !rest.hidden ? { ...rest, hidden: true } : rest;
    case 'SYNC_REST': {
      const { restId, context, endsAt, at } = action;
      if (rest.phase === 'idle' || rest.restId !== restId) return rest;
      const target = Math.max(action.target, Math.ceil((endsAt - at) / 1000));
      return endsAt <= at
        ? { phase: 'done', restId, target, context, endedAt: endsAt }
        : { phase: 'running', restId, target, context, endsAt };
    }
    default:
      return rest;
  }
}

export function reducer(state: PersonalZoneState, action: PersonalZoneAction): PersonalZoneState {
  const next = shellReducer(state, action);
  const rest = restReducer(next.rest, action);
  return rest === next.rest ? next : { ...next, rest };
}
