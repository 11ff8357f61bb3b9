import { lockOf } from '../graphql/circuits';
import type { Panel } from '../homes/build';
import type { Service } from '../service';
import type { World } from '../world';

/** The panels that have lost their Wi-Fi, and therefore open an access point of their own. */
const offlinePanels = (world: World): Panel[] =>
  world.accounts
    .filter(({ definition }) => definition.homes.some(({ offline }) => offline))
    .flatMap((account) => account.homes())
    .flatMap(({ panels }) => panels)
    .filter(({ network }) => network === null);

const page = (content: string) => ({
  headers: { 'content-type': 'text/html; charset=utf-8' },
  body: `<!doctype html><meta name="viewport" content="width=device-width">
<title>Panel set-up</title>
<style>
  body { max-width: 320px; margin: 64px auto; font: 16px/1.5 system-ui }
  label, input, select, button { display: block; width: 100%; margin: 8px 0; font: inherit }
</style>
<h1>Panel set-up</h1>${content}`,
});

/** The pages that a panel serves on its own access point: for the home's Wi-Fi, and for recovery. */
export const service: Service = {
  name: 'panel-access-point',
  routes: {
    'GET /panel/recover': () =>
      page(`<p>This takes your home back on the grid and switches its circuits on.</p>
<form method="post"><button>Reactivate all circuits</button></form>`),
    'POST /panel/recover': (_, world) => {
      // A browser can't join one panel's access point, so the page acts on every home in use.
      const accounts = world.accounts.filter((account) => account.isInUse());
      for (const { model, panels } of accounts.flatMap((account) => world.live(account))) {
        model.islanded = false;
        for (const circuit of panels.flatMap(({ circuits }) => circuits)) {
          if (!lockOf(circuit)) circuit.load.on = true;
        }
      }
      return page('<p>Your home is on the grid and its circuits are on. Go back to the app.</p>');
    },
    'GET /panel/wifi/index': (_, world) => {
      const [panel] = offlinePanels(world);
      if (!panel) return page('<p>The panel is connected. Go back to the app.</p>');
      const names = panel.networks.filter(({ secured }) => secured);
      return page(`<form method="post" action="/panel/wifi/join">
<label>Network <select name="network">${names.map(({ networkName }) => `<option>${networkName}`).join('')}</select></label>
<label>Password <input name="password" type="password" minlength="8" required></label>
<button>Connect</button></form>`);
    },
    'POST /panel/wifi/join': ({ body }, world) => {
      const network = new URLSearchParams(body.toString()).get('network');
      // A browser can't join one panel's access point, so the page acts on every panel that has one.
      for (const panel of offlinePanels(world)) {
        if (panel.networks.some(({ networkName }) => networkName === network)) {
          panel.network = network;
        }
      }
      return { status: 303, headers: { location: '/panel/wifi/index' } };
    },
  },
};
