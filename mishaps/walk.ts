import type { Change } from './change';
import { services } from './device/home';
import { network } from './device/network';
import type { Mishap, Walk } from './mishaps';
import * as phone from './phone';
import type { Report } from './report';
import { Witness } from './witness';

const { hand, simulator, wait } = phone;

/** The polls and the app's own time limits have run by then. */
const SETTLING = 40_000;

/** One change in one mishap, and what the witness says to it. */
export async function walk(change: Change, mishap: Mishap): Promise<Report> {
  try {
    const about = await begin(change, mishap);
    const isThere = await openIt(change, mishap);
    await wait(1000);
    const witness = new Witness(isThere ? change : { ...change, send: undefined }, mishap);
    if (isThere) await send(change, mishap);
    network.fateOfQuestions = undefined;
    await mishap.meanwhile?.(about);
    witness.noteWhereabouts();
    await wait(SETTLING);
    return witness.report();
  } catch (error) {
    return { faults: [`No way on: ${(error as Error).message}`], said: [], made: [] };
  }
}

/** Signs the change's user in on a phone and in a world that know of no other walk. */
async function begin({ account, flags }: Change, { before }: Mishap): Promise<Walk> {
  await phone.logOut();
  await simulator.steer('reset');
  network.reset();
  if (flags) await simulator.setFlags(flags, account);
  const home = services.world.find(account)?.definition.homes[0];
  const about = { account, isGen3: home?.generation === 3, phone, network };
  await before?.(about);
  phone.takeFaults();
  await phone.signIn(account);
  await wait(3000);
  return about;
}

/** Without what it needs, a screen may well offer nothing to change. */
async function openIt({ open }: Change, { isStarved }: Mishap): Promise<boolean> {
  if (!isStarved) {
    await open(hand);
    return true;
  }
  network.fateOfQuestions = async () => ({ status: 503, body: '{}' });
  return open(hand).then(
    () => true,
    () => false,
  );
}

async function send(change: Change, { fate, isNervous }: Mishap): Promise<void> {
  if (!change.send) return;
  network.asked = 0;
  network.fate = fate;
  phone.setNervous(isNervous);
  await change.send(hand);
  phone.setNervous();
  for (let tries = 0; !network.asked; tries += 1) {
    if (tries > 40) throw new Error('The press asked for nothing');
    await wait(50);
  }
}
