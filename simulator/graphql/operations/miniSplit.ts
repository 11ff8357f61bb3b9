export const operations = {
  getKumoCloudAuthUrl: () => '/mini-split-sign-in',
};
