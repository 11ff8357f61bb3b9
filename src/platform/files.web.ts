import type * as phone from './files';
import { contentOf, fullNameOf } from './fileToShare';

// Some browsers begin to read the content well after the click.
const KEEP_CONTENT_MS = 60_000;

/** A browser downloads the file, and asks for a folder only if it is set to. */
export const saveFile: typeof phone.saveFile = async (file) => {
  const bytes = Uint8Array.from(atob(file.base64Data), (character) => character.charCodeAt(0));
  const link = document.createElement('a');
  link.href = URL.createObjectURL(new Blob([bytes], { type: file.type }));
  link.download = fullNameOf(file);
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), KEEP_CONTENT_MS);
  return true;
};

/** Few browsers can hand a file to another app, and all can download it. */
export const shareFile: typeof phone.shareFile = async (content) => {
  await saveFile({ ...content, base64Data: contentOf(content) });
  return {};
};
