/*
 * Shows the import that is under way as one sheet whose page follows the phase of the flow:
 * source, reading, failure, review or outcome. The flow lives in useProgramImport, while this
 * component keeps just what belongs to the screen: the typed text, the line being paired, the
 * marked line and the question whether to leave. That question goes before any phase, and the
 * picker before the review. Closing, the phone's back and the buttons end in actions on the flow,
 * whose next phase brings the next page.
 */
import { useRouter } from 'expo-router';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { holdsWork, type ImportFlow, isHandBuilt } from '@/domain/program/import/importFlow';
import { confirmBlock, type LinePlace } from '@/domain/program/import/lines';
import { useProgramImport } from '@/domain/program/import/programImport';
import { useTraining } from '@/domain/program/useTraining';
import { takeSystemBack } from '@/platform/systemBack';
import { profileCopyAddress } from '@/session/i18n/address';
import { t } from '@/session/i18n/t';
import { useBootstrap } from '@/session/query/useBootstrap';
import { FlowAction } from '@/ui/flow/flowAction';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { SHEET_CLOSE_CONTROL_SIZE } from '@/ui/kit/sheets/sheetMetrics';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { useLastShown } from '@/ui/kit/useLastShown';
import { ReviewFooter } from './importFooter';
import { ImportReview } from './importReview';
import { LinePicker } from './linePicker';
import { failedPage, leavePage, outcomePage, readingPage, type SheetPage } from './sheetPages';
import { type ProgramSource, SourceStep } from './sourceStep';

/**
 * Both phases show the review. While confirming it stays in place, with its controls busy.
 */
type Draft = Extract<ImportFlow, { phase: 'editing' | 'confirming' }>;

/** Brings in a programme from a photo or a text. It opens by itself whenever one is under way. */
export function ProgramImportSheet() {
  const { actions, flow, writes, isWanted, notice } = useProgramImport();
  // There is no open state to set: the sheet follows the flow, and leaves programmes built by hand
  // to the builder's own page.
  const isOpen = flow.phase !== 'idle' && !isHandBuilt(flow);
  const { program } = useTraining(undefined, isOpen).data ?? {};
  const address = profileCopyAddress(useBootstrap().data);
  const router = useRouter();

  const scroll = useRef<ScrollViewInstance>(null);
  /** The text of a programme, once the trainee chose to write one. */
  const [text, setText] = useState<string | null>(null);
  /** The line whose exercise is being chosen. */
  const [pairing, setPairing] = useState<LinePlace | null>(null);
  // Set by pairing a line and by the footer's count of waiting lines. The review scrolls whenever
  // it gets a new object here.
  const [marked, setMarked] = useState<LinePlace | null>(null);
  const [isLeaving, setLeaving] = useState(false);
  // Clears what refers to a place in the draft, and the question. The text is left alone, so it
  // survives the sheet's closing.
  const forget = () => {
    setPairing(null);
    setMarked(null);
    setLeaving(false);
  };

  // The flow read here is the one from this render, so the check for 'activated' still sees the
  // phase that was left, even after actions.leave().
  function leave() {
    // A text that no programme came of stays for another try.
    if ('open' in flow) setText(null);
    actions.leave();
    setLeaving(false);
    // The new programme's workouts are there.
    if (flow.phase === 'activated') router.dismissTo('/training');
  }
  // Has three outcomes. During a confirmation it does nothing; without work to lose it leaves at
  // once; otherwise it holds the flow back first and then asks, so that a confirmation still
  // waiting for earlier changes isn't carried out behind the question.
  function close() {
    if (flow.phase === 'confirming') return;
    if (!holdsWork(flow)) return leave();
    actions.hesitate();
    setLeaving(true);
  }

  // A sheet that holds work leaves the phone's back to us.
  const isHeld = isOpen && holdsWork(flow);
  // Undoes the topmost layer first: the question, then the picker, then the sheet. With the
  // question over the picker, one back returns to the picker. As an effect event it sees the
  // latest state without the effect having to run again.
  const goBack = useEffectEvent(() => {
    if (isLeaving) setLeaving(false);
    else if (pairing) setPairing(null);
    else close();
  });
  // What takeSystemBack returns is the effect's cleanup, so the phone's back is given up once the
  // sheet holds no work or unmounts.
  useEffect(() => {
    if (isHeld) return takeSystemBack(goBack);
  }, [isHeld]);

  // A sheet that closes still shows what it held.
  const shown = useLastShown(isOpen ? flow : null);
  // Nothing has been shown yet. The hooks stand above this return, because React needs them to run
  // in the same order on each render.
  if (!shown) return null;

  function repair() {
    setText(null);
    actions.repair();
    router.push('/program-builder');
  }
  // Null means that no text was chosen, and an empty string that the field is open but blank.
  // Choosing text again keeps what was already typed.
  function pickSource(source: ProgramSource) {
    if (source === 'text') return setText((last) => last ?? '');
    if (source === 'photo') return void actions.pickPhoto();
    actions.build('built');
    router.push('/program-builder');
  }

  // The read button appears once text was chosen, and stays disabled while there is nothing but
  // spaces. The text is sent as typed, untrimmed.
  const sourcePage = (problem: string | null): SheetPage => ({
    title: t('training:programImport.entry.title'),
    body: <SourceStep onPick={pickSource} text={text} onTextChange={setText} notice={problem} />,
    footer: text !== null && (
      <FlowAction
        testID="program-import-read-text"
        tone="brand"
        label={t('training:programImport.source.readText')}
        disabled={!text.trim()}
        onPress={() => void actions.readText(text)}
      />
    ),
  });

  function draftPage({ phase, open: { view, authority } }: Draft): SheetPage {
    const { draft, candidates } = view;
    // The place may no longer exist in the draft. Then there is no line, and the review is shown
    // instead of the picker.
    const line = pairing && draft.sessions[pairing.sessionIndex]?.lines[pairing.lineIndex];
    if (line && pairing) {
      return {
        title: t('training:programImport.review.pickerTitle'),
        body: (
          <LinePicker
            rawName={line.rawName}
            candidates={candidates}
            onPick={(candidateIndex) => {
              // The spread gives the fix its sessionIndex and lineIndex. Clearing the pairing
              // afterwards brings the review back, with the line still marked.
              actions.write([{ kind: 'pair', ...pairing, candidateIndex }]);
              setPairing(null);
            }}
          />
        ),
      };
    }
    const isConfirming = phase === 'confirming';
    return {
      title: t('training:programImport.review.title'),
      subtitle: t('training:programImport.review.subtitle'),
      body: (
        <ImportReview
          draft={draft}
          candidates={candidates}
          authority={authority}
          address={address}
          onAuthorityChange={actions.setAuthority}
          onPairLine={(place) => {
            setPairing(place);
            // Back from the exercises, the line is in view again.
            setMarked(place);
          }}
          onDropLine={(place) => actions.write([{ kind: 'drop', ...place }])}
          onUploadAnother={() => {
            // Goes first, since the places kept here belong to the draft that is being given up.
            forget();
            actions.bringAnother();
          }}
          marked={marked}
          scroll={scroll}
          busy={isConfirming}
        />
      ),
      footer: (
        <ReviewFooter
          block={confirmBlock(draft)}
          replacing={program ? (program.title ?? t('training:programImport.review.present')) : null}
          hasDays={draft.sessions.length > 0}
          busy={isConfirming || isWanted}
          notice={notice ?? (writes.isCut ? t('training:programImport.manual.cut') : null)}
          onConfirm={() => void actions.confirm()}
          onShowLine={setMarked}
        />
      ),
    };
  }

  // Takes the flow to show as an argument, because a closing sheet still draws the last one while
  // the current flow has moved on. The cases above the default leave just the two phases of a
  // draft.
  function page(now: ImportFlow): SheetPage {
    if (isLeaving) return leavePage({ onStay: () => setLeaving(false), onLeave: leave });
    switch (now.phase) {
      case 'idle':
      case 'picking':
        return sourcePage(now.phase === 'picking' ? now.notice : null);
      case 'reading':
        return readingPage();
      case 'failed':
        return failedPage(now, actions.retry);
      case 'activated':
      case 'rejected':
        return outcomePage(now, { onDone: leave, onRepair: repair });
      default:
        return draftPage(now);
    }
  }

  const { title, subtitle, body, footer } = page(shown);
  // Together with pairing this chooses the scroll view's key, and a new key mounts it afresh.
  // Going from the review to the picker turns 'page' into 'line', and coming back mounts the
  // review again, which makes it scroll to the marked line.
  const isOver = shown.phase === 'activated' || shown.phase === 'rejected';
  // Another page begins at its top, however far the one before was scrolled.
  const place = isOver ? 'outcome' : pairing ? 'line' : 'page';
  // While work is held the sheet can't be dismissed directly, so closing passes through close()
  // and its question. The places are forgotten once the sheet is gone, not while it is still
  // closing.
  return (
    <Sheet
      open={isOpen}
      onClose={close}
      onDismissed={forget}
      initialSize="large"
      dismissible={!isHeld}
      closeDisabled={flow.phase === 'confirming'}
      title={title}
      subtitle={subtitle}
      titleAction={
        pairing && !isLeaving ? (
          <GlassIconButton
            size={SHEET_CLOSE_CONTROL_SIZE}
            fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" />}
            accessibilityLabel={t('training:programImport.review.pickerBack')}
            onPress={() => setPairing(null)}
          />
        ) : undefined
      }
      footer={footer || undefined}
    >
      <SheetScrollView key={place} ref={scroll} showsVerticalScrollIndicator={false}>
        {body}
      </SheetScrollView>
    </Sheet>
  );
}
