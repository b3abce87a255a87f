import { TRAINEE_CHAT_MAX_CHARS } from '@/contracts/chat/limits';
import { cutText } from '@/session/cutText';

// What a message answers stands at its beginning, as lines that begin with "> ".

const QUOTED_LENGTH = 160;
const QUOTE_LINE = /^[ \t]*> /;

/** One line, however many the message has. */
function shortened(content: string): string {
  const line = content.replace(/\s+/g, ' ').trim();
  return line.length > QUOTED_LENGTH ? `${cutText(line, QUOTED_LENGTH).trimEnd()}...` : line;
}

/** The words of somebody who answers a certain message. Where both are too much, their own words count. */
export function replyTo(content: string, text: string): string {
  const reply = `> ${shortened(content)}\n\n${text}`;
  return reply.length > TRAINEE_CHAT_MAX_CHARS ? text : reply;
}

/** The coach's word of the day, to be talked about. */
export const todayQuote = (text: string): string =>
  text
    .trim()
    .split('\n')
    .map((line) => `> ${line}`)
    .join('\n');

/** Takes such a message apart; null for one that quotes nothing. */
export function splitMessageQuote(text: string): { quote: string; rest: string } | null {
  const lines = text.split('\n');
  const end = lines.findIndex((line) => !QUOTE_LINE.test(line));
  const count = end === -1 ? lines.length : end;
  const quote = lines
    .slice(0, count)
    .map((line) => line.replace(/^[ \t]*>[ \t]?/, ''))
    .join('\n')
    .trim();
  return quote ? { quote, rest: lines.slice(count).join('\n').trim() } : null;
}

const FIRST_LETTER = /[A-Za-z\u00c0-\u024f]|[\u0590-\u08ff\ufb1d-\ufdff\ufe70-\ufeff]/;

/** Whether the last line runs from left to right: its end is where the time would stand. */
export function endsLeftToRight(text: string): boolean {
  const last = text.trimEnd().split('\n').at(-1) ?? '';
  const [letter = ''] = FIRST_LETTER.exec(last) ?? [];
  return letter !== '' && letter < '\u0590';
}
