/*
 * Opens sample dialogs with `showDialog`, from the page and from inside a sheet, and shows what
 * came back. Both places write to the same `answer`, with one `DialogHost` on the page for all of
 * them.
 */
import { useState } from 'react';
import { type Dialog, showDialog } from '@/platform/dialogs';
import { Button } from '@/ui/kit/press/button';
import { DialogHost } from '@/ui/kit/sheets/dialogHost';
import { Sheet } from '@/ui/kit/sheets/sheet';
import { Text } from '@/ui/kit/text/text';
import { GalleryPage, Specimen } from '../galleryPage';

const OPEN = 'פתיחת מגירה';

const CANCEL = { id: 'cancel', label: 'ביטול', kind: 'cancel' } as const;

/**
 * The names become the buttons' labels and test ids. In `choices` each time is both id and label,
 * and with the cancel button it has seven buttons and no body.
 */
const DIALOGS: Record<string, Dialog> = {
  question: {
    title: 'למחוק את הארוחה?',
    body: 'אי אפשר יהיה לשחזר אותה.',
    buttons: [{ id: 'delete', label: 'מחיקה', kind: 'destructive' }, CANCEL],
  },
  news: {
    title: 'אין חיבור לרשת',
    body: 'נשמור את האימון כשהחיבור יחזור.',
    buttons: [{ id: 'ok', label: 'הבנתי' }],
  },
  choices: {
    title: 'מתי להזכיר?',
    buttons: [
      ...['07:00', '08:30', '10:00', '13:15', '18:00', '20:45'].map((time) => ({ id: time, label: time })),
      CANCEL,
    ],
  },
};

export default function DialogsPage() {
  const [answer, setAnswer] = useState('');
  const [open, setOpen] = useState(false);
  // Built once and used twice: string keys keep their order, so `buttons[0]` is the question,
  // which also serves as the sheet's footer to open a dialog on top of it.
  const buttons = Object.entries(DIALOGS).map(([name, dialog]) => (
    <Button key={name} testID={name} variant="secondary" onPress={() => showDialog(dialog).then(setAnswer)}>
      {name}
    </Button>
  ));
  return (
    <GalleryPage>
      <Specimen name="showDialog">
        {buttons}
        <Text testID="answer">{answer}</Text>
      </Specimen>
      <Specimen name="over a sheet">
        <Button testID="sheet" onPress={() => setOpen(true)}>
          {OPEN}
        </Button>
        <Sheet open={open} title="ארוחת ערב" onClose={() => setOpen(false)} footer={buttons[0]}>
          <Text>{answer}</Text>
        </Sheet>
      </Specimen>
      <DialogHost />
    </GalleryPage>
  );
}
