import MarkdownIt, { type Token } from 'markdown-it';

/** Words of one look. */
export interface Run {
  text: string;
  bold?: boolean;
  code?: boolean;
  struck?: boolean;
  /** The web page that a press opens. */
  href?: string;
}

export type Block =
  | { kind: 'text'; look: 'body' | 'title' | 'heading'; runs: Run[] }
  | { kind: 'list'; items: { marker: string; blocks: Block[] }[] }
  | { kind: 'quote'; blocks: Block[] }
  | { kind: 'code'; text: string }
  | { kind: 'table'; rows: Run[][][] }
  | { kind: 'rule' };

/** Tags stay words, and bare addresses become links. */
const parser = new MarkdownIt({ linkify: true, typographer: true });
parser.linkify.set({ fuzzyLink: true, fuzzyEmail: false });

/** Lists and quotes that lie deeper stand among those around them: nobody's text makes the screen too narrow. */
const DEEPEST = 4;

/** Whether an address that came with a text leads to a web page; nothing else is ever opened. */
export function isSafeLink(address: string): boolean {
  try {
    return ['http:', 'https:'].includes(new URL(address).protocol);
  } catch {
    return false;
  }
}

function runsOf(tokens: Token[]): Run[] {
  const runs: Run[] = [];
  const look = { bold: 0, struck: 0 };
  let href: string | undefined;
  const add = (text: string, code = false) => {
    if (!text) return;
    runs.push({
      text,
      ...(look.bold > 0 && { bold: true }),
      ...(look.struck > 0 && { struck: true }),
      ...(code && { code }),
      ...(href !== undefined && { href }),
    });
  };
  for (const token of tokens) {
    if (token.tag === 'strong') look.bold += token.nesting;
    else if (token.tag === 's') look.struck += token.nesting;
    else if (token.type === 'link_open') {
      const address = String(token.attrGet('href'));
      href = isSafeLink(address) ? address : undefined;
    } else if (token.type === 'link_close') href = undefined;
    else if (token.type === 'softbreak' || token.type === 'hardbreak') add('\n');
    else add(token.content, token.type === 'code_inline');
  }
  return runs;
}

const LOOKS: Record<string, 'title' | 'heading'> = { h1: 'title' };

/** The blocks up to the token that closes them; `tokens` loses what was read. */
function blocksOf(tokens: Token[], depth: number): Block[] {
  const blocks: Block[] = [];
  for (let token = tokens.shift(); token && token.nesting !== -1; token = tokens.shift()) {
    blocks.push(...blockOf(token, tokens, depth));
  }
  return blocks;
}

function blockOf(token: Token, tokens: Token[], depth: number): Block[] {
  switch (token.type) {
    case 'inline':
      return [{ kind: 'text', look: 'body', runs: runsOf(token.children ?? []) }];
    case 'heading_open': {
      const look = LOOKS[token.tag] ?? 'heading';
      return blocksOf(tokens, depth).map((block) => (block.kind === 'text' ? { ...block, look } : block));
    }
    case 'bullet_list_open':
    case 'ordered_list_open': {
      const items = itemsOf(token, tokens, depth + 1);
      return depth < DEEPEST ? [{ kind: 'list', items }] : items.flatMap(({ blocks }) => blocks);
    }
    case 'blockquote_open': {
      const blocks = blocksOf(tokens, depth + 1);
      return depth < DEEPEST ? [{ kind: 'quote', blocks }] : blocks;
    }
    case 'table_open':
      return [{ kind: 'table', rows: rowsOf(tokens) }];
    case 'fence':
    case 'code_block':
      return [{ kind: 'code', text: token.content.trimEnd() }];
    case 'hr':
      return [{ kind: 'rule' }];
    default:
      return token.nesting === 1 ? blocksOf(tokens, depth) : [];
  }
}

function itemsOf(list: Token, tokens: Token[], depth: number) {
  const first = Number(list.attrGet('start') ?? 1);
  const items: { marker: string; blocks: Block[] }[] = [];
  while (tokens.shift()?.nesting === 1) {
    const marker = list.tag === 'ol' ? `${first + items.length}.` : '•';
    items.push({ marker, blocks: blocksOf(tokens, depth) });
  }
  return items;
}

function rowsOf(tokens: Token[]): Run[][][] {
  const rows: Run[][][] = [];
  for (let token = tokens.shift(); token && token.type !== 'table_close'; token = tokens.shift()) {
    if (token.type === 'tr_open') rows.push([]);
    if (token.type === 'inline') rows.at(-1)?.push(runsOf(token.children ?? []));
  }
  return rows;
}

/** A message as blocks to draw. Pictures become links: nothing is ever fetched because somebody wrote it. */
export const readMarkdown = (text: string): Block[] =>
  blocksOf(parser.parse(text.replaceAll('![', '['), {}), 0);

/** The words alone, as they are read out. */
export const spokenWords = (text: string): string =>
  parser
    .parse(text, {})
    .filter(({ type }) => type === 'inline')
    .map(({ children }) => runsOf(children ?? []).reduce((words, run) => words + run.text, ''))
    .join('. ');

/** Whether words are the last thing, so that more can stand in their last line. */
export function endsInWords(blocks: Block[]): boolean {
  const last = blocks.at(-1);
  if (last?.kind === 'list') return endsInWords(last.items.at(-1)?.blocks ?? []);
  return last?.kind === 'text';
}
