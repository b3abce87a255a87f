import { createContext, type ReactNode, use } from 'react';
import { Platform, Text as PlatformText, View, type ViewProps } from 'react-native';
import { t } from '@/session/i18n/t';
import { openPublicLink } from '@/session/publicLinks';
import { cn } from '@/ui/kit/classList';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '@/ui/kit/direction';
import { LTR_BIDI_ISOLATE_STYLE, TABULAR_FIGURES_STYLE } from '@/ui/kit/text/bidiText';
import { keepTogether } from '@/ui/kit/text/numericRuns';
import { Text } from '@/ui/kit/text/text';
import { ReadingSurface } from '@/ui/kit/text/textScale';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { type ChatSide, useChatColors } from '../useChatColors';
import { type Block, endsInWords, type Run, readMarkdown } from './readMarkdown';

type Actions = Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'>;

interface MessageResponseProps {
  /** Markdown. */
  text: string;
  from: ChatSide;
  /** A time that is laid over the end of the last line: room is kept for it there. */
  trailing?: string;
  /** What a screen reader offers to do with the message. */
  actions?: Actions;
}

const SideContext = createContext<ChatSide>('assistant');
const ActionsContext = createContext<Actions | undefined>(undefined);

/** Whether a time can stand in the last line of a message's words. */
export const takesTrailing = (text: string): boolean => endsInWords(readMarkdown(text));

/** Nothing breaks after them: a long link would leave an empty line above itself. */
const SPEAKERS: Record<ChatSide, string> = {
  user: `${t('app:chat.speakerUser')}:\u00a0`,
  assistant: `${t('app:chat.speakerCoach')}:\u00a0`,
};

/** The words of a message. */
export const MessageResponse = ({ text, from, trailing, actions }: MessageResponseProps) => (
  <ReadingSurface>
    <SideContext value={from}>
      <ActionsContext value={actions}>
        <View {...RTL_ATTRIBUTE} className="gap-2" style={RTL_ROOT_STYLE}>
          <Blocks blocks={readMarkdown(text)} speaker={SPEAKERS[from]} trailing={trailing} />
        </View>
      </ActionsContext>
    </SideContext>
  </ReadingSurface>
);

interface BlocksProps {
  blocks: Block[];
  speaker?: string;
  trailing?: string;
}

function Blocks({ blocks, speaker, trailing }: BlocksProps) {
  return blocks.map((block, index) => (
    <BlockView
      // biome-ignore lint/suspicious/noArrayIndexKey: a text grows at its end, and its blocks keep their places.
      key={index}
      block={block}
      speaker={index === 0 ? speaker : undefined}
      trailing={index === blocks.length - 1 ? trailing : undefined}
    />
  ));
}

function BlockView({ block, speaker, trailing }: Omit<BlocksProps, 'blocks'> & { block: Block }) {
  const { ink } = useChatColors()[use(SideContext)];
  switch (block.kind) {
    case 'text':
      return <Words {...block} speaker={speaker} trailing={trailing} />;
    case 'list':
      return (
        <View className="gap-1">
          {block.items.map(({ marker, blocks }, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: as above.
            <View key={index} className="flex-row gap-2">
              <Text className="text-body" style={[{ color: ink }, TABULAR_FIGURES_STYLE]}>
                {marker}
              </Text>
              <View className="min-w-0 shrink gap-1">
                <Blocks blocks={blocks} trailing={index === block.items.length - 1 ? trailing : undefined} />
              </View>
            </View>
          ))}
        </View>
      );
    case 'quote':
      return (
        <View
          className="gap-2 rounded-md border-s-3 p-3"
          style={{ backgroundColor: withAlpha(ink, 0.1), borderColor: withAlpha(ink, 0.45) }}
        >
          <Blocks blocks={block.blocks} />
        </View>
      );
    case 'code':
      return (
        <View className="rounded-md border border-border bg-muted p-3">
          <Text className="font-mono text-label" style={LTR_BIDI_ISOLATE_STYLE}>
            {block.text}
          </Text>
        </View>
      );
    case 'table':
      return (
        <View className="rounded-md border" style={{ borderColor: withAlpha(ink, 0.2) }}>
          {block.rows.map((cells, row) => (
            <View
              // biome-ignore lint/suspicious/noArrayIndexKey: as above.
              key={row}
              className={cn('flex-row', row > 0 && 'border-t')}
              style={{ borderColor: withAlpha(ink, 0.2) }}
            >
              {cells.map((runs, column) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: as above.
                <View key={column} className="min-w-0 flex-1 p-1.5">
                  <Words runs={row === 0 ? runs.map((run) => ({ ...run, bold: true })) : runs} look="body" />
                </View>
              ))}
            </View>
          ))}
        </View>
      );
    case 'rule':
      return <View className="h-px" style={{ backgroundColor: withAlpha(ink, 0.2) }} />;
  }
}

const WORDS = {
  body: 'text-body',
  title: 'font-sans-bold text-title',
  heading: 'font-sans-bold text-body-strong',
};

/**
 * Without room of its own. A browser draws no letters smaller than its least size, but for those of none, and would make
 * the first line taller for them.
 */
const HEARD_ONLY = Platform.OS === 'web' ? { fontSize: 0, lineHeight: 0 } : { fontSize: 0.1 };

/** As wide as a small space and three others: the time doesn't touch the words. */
const BEFORE_TIME = '\u2003\u00a0\u00a0\u00a0';

function Words({
  runs,
  look,
  speaker,
  trailing,
}: Omit<Extract<Block, { kind: 'text' }>, 'kind'> & Omit<BlocksProps, 'blocks'>) {
  const { ink } = useChatColors()[use(SideContext)];
  const words: ReactNode[] = runs.map((run, index) =>
    // biome-ignore lint/suspicious/noArrayIndexKey: as above.
    isPlain(run) ? run.text : <Styled key={index} run={run} />,
  );
  if (speaker) {
    // Those who see it know by the side on which the bubble stands.
    words.unshift(
      <PlatformText key="speaker" className="select-none text-transparent" style={HEARD_ONLY}>
        {speaker}
      </PlatformText>,
    );
  }
  if (trailing) {
    words.push(
      <PlatformText key="time" className="text-2xs text-transparent" style={TABULAR_FIGURES_STYLE}>
        {BEFORE_TIME + trailing}
      </PlatformText>,
    );
  }
  return (
    <Text {...use(ActionsContext)} className={WORDS[look]} style={{ color: ink }}>
      {/* The direction of the line stands before its first words, whatever they look like. */}
      {['', ...words]}
    </Text>
  );
}

const isPlain = ({ bold, code, struck, href }: Run) => !bold && !code && !struck && !href;

function Styled({ run: { text, bold, code, struck, href } }: { run: Run }) {
  const { link } = useChatColors()[use(SideContext)];
  return (
    <PlatformText
      role={href ? 'link' : undefined}
      onPress={href ? () => openPublicLink(href) : undefined}
      className={cn(
        bold && 'font-sans-bold',
        href && 'font-sans-semibold underline',
        struck && 'line-through',
        code && 'rounded bg-muted font-mono text-foreground text-label',
      )}
      style={href ? { color: link } : undefined}
    >
      {keepTogether(text)}
    </PlatformText>
  );
}
