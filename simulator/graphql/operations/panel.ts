/*
 * Reads a panel, renames it and joins it to a Wi-Fi network. Every operation begins by finding the
 * panel through the context.
 */
import { finishStep } from '../../homes/onboarding';
import { type Context, findPanel, type OfPanel } from '../context';
import { panelOf } from '../graph';

export const operations = {
  getPanel: ({ panelId }: { panelId: string }, context: Context) =>
    panelOf(findPanel(context, panelId)),

  updatePanel({ panelId, name }: OfPanel & { name?: string }, context: Context) {
    const panel = findPanel(context, panelId);
    panel.name = name ?? panel.name;
    return panelOf(panel);
  },

  setPanelWifi(args: OfPanel & { networkName: string; password: string }, context: Context) {
    const panel = findPanel(context, args.panelId);
    const network = panel.networks.find(({ networkName }) => networkName === args.networkName);
    // An open network takes any password. A secured one needs 8 characters or more, so 7 are
    // refused.
    const joins = network && (!network.secured || args.password.length >= 8);
    if (joins) {
      panel.network = args.networkName;
      finishStep(panel, 'SETUP_INTERNET_CONNECTION');
    }
    // A refused join returns the network from before, or null, so the caller must compare the name
    // to learn the outcome.
    return panel.network;
  },

  requestPanelHeartbeat: ({ panelId }: OfPanel, context: Context) =>
    Boolean(findPanel(context, panelId)),
};
