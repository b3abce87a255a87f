/*
 * Lets the trainee pick one picture and checks it before it is handed on. Problems come back as
 * text keys and not as exceptions, so a caller tells the outcomes apart by value.
 */
import { PROGRAM_IMPORT_MAX_FILE_BYTES, PROGRAM_IMPORT_PHOTO_MIME_TYPES } from '@/contracts/training/limits';
import { pickPictures } from '@/platform/pictureLibrary';
import { uploadFile } from '@/platform/uploadFile';
import type { TextKey } from '@/texts/texts';

type Problem = Extract<TextKey, `training:programImport.source.${string}`>;

/** A photo of a programme, or why it can't be used; nothing when the trainee changed their mind. */
export async function pickProgramPhoto(): Promise<File | Problem | null> {
  try {
    const picked = await pickPictures(1);
    if (!picked) return null;
    const [photo] = picked;
    if (!photo) return 'training:programImport.source.pickFailed';
    // A picture that doesn't state its type is taken for a JPEG.
    const type = photo.mimeType ?? 'image/jpeg';
    if (!(PROGRAM_IMPORT_PHOTO_MIME_TYPES as readonly string[]).includes(type)) {
      return 'training:programImport.source.wrongType';
    }
    const file = await uploadFile(photo.uri, { name: 'program.jpg', type });
    // The size is read from the finished file; one of exactly the limit still passes.
    return file.size > PROGRAM_IMPORT_MAX_FILE_BYTES ? 'training:programImport.source.tooLarge' : file;
  } catch {
    return 'training:programImport.source.pickFailed';
  }
}
