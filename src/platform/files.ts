import { Directory, File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';
import { contentOf, type FileToShare, fullNameOf, type ShareResult } from './fileToShare';

/**
 * Offers a file to the phone's other apps. Rejects with "User did not share" when the user dismisses
 * the offer. Android doesn't report what the user chose, so there the promise resolves either way.
 */
export async function shareFile(content: FileToShare): Promise<ShareResult> {
  const file = new File(Paths.cache, fullNameOf(content));
  file.create({ overwrite: true });
  file.write(contentOf(content), { encoding: 'base64' });

  if (Platform.OS === 'android') {
    await shareAsync(file.uri, { mimeType: content.type, dialogTitle: content.title });
    return {};
  }
  // Only React Native's own sheet tells what the user chose.
  const { action, activityType } = await Share.share({ url: file.uri, title: content.title });
  if (action === Share.dismissedAction) throw new Error('User did not share');
  return { message: activityType ?? undefined };
}

/** Writes a new file into a folder that the user picks. False when they pick none. */
export async function saveFile(file: FileToSave): Promise<boolean> {
  const folder = await Directory.pickDirectoryAsync().catch((error) => {
    if (error?.code !== 'ERR_PICKER_CANCELLED') throw error;
  });
  if (!folder) return false;
  folder.createFile(fullNameOf(file), file.type).write(file.base64Data, { encoding: 'base64' });
  return true;
}

export type FileToSave = { base64Data: string; filename: string; type: string };
