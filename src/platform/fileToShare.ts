export type FileToShare = {
  title: string;
  /** The content, as "data:text/csv;base64,…". */
  url: string;
  type: string;
  filename: string;
};

/** On iOS, `message` names the activity that the user chose. */
export type ShareResult = { message?: string };

const extensions: Partial<Record<string, string>> = { 'text/csv': '.csv' };

/** The file's content in base64. */
export const contentOf = ({ url }: FileToShare): string => url.slice(url.indexOf(',') + 1);

/** The name with its type's extension. A slash in it must not lead into another folder. */
export function fullNameOf({ filename, type }: Pick<FileToShare, 'filename' | 'type'>): string {
  const name = filename.replace(/[/\\]/g, '-');
  const extension = extensions[type] ?? '';
  return name.endsWith(extension) ? name : name + extension;
}
