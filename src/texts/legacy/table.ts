import { common } from './common';
import { errors } from './errors';
import { notificationBanner } from './notificationBanner';
import { screens } from './screens';

/** Every text of the legacy tree. A key is the path to it: `errors.logout.title`. */
export const legacyTextTable = {
  demoMode: {
    bannerButton: 'Get Quote',
  },
  notificationBanner,
  errors,
  screens,
  sheets: {
    fileSuccessfullyDownloaded: {
      title: 'File successfully downloaded',
      subtitle: 'See your data in the directory you selected for download',
    },
    shareOrDownloadData: {
      title: 'Where should we send your data?',
      share: 'Share',
      downloadToMobile: 'Download to your mobile',
    },
  },
  common,
  noConnectionBanner: {
    title: 'No Network Connection',
    description: 'You have lost connection to the internet. This app is offline.',
  },
} as const;
