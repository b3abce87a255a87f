import type { ProgramImportView } from '@/contracts/training/programImportRecords';
import { Text } from '@/ui/kit/text/text';
import { measuredLine } from './remarks';

/** Under a remark: what it means, and by how much. */
export function MeasuredLine({ code, view }: { code: string; view: ProgramImportView }) {
  const line = measuredLine(code, view);
  return line && <Text className="text-muted-foreground text-xs">{line}</Text>;
}
