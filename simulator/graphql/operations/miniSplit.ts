/*
 * Gives the sign-in address of the mini-split cloud, with a fresh random state for each request.
 */
import { randomUUID } from 'node:crypto';
import { service as miniSplitCloud } from '../../services/miniSplitCloud';
import type { Context } from '../context';

export const operations = {
  getKumoCloudAuthUrl: (_: unknown, { origin }: Context) =>
    miniSplitCloud.address(origin, { state: randomUUID() }),
};
