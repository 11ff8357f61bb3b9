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
    const witness = new Witness(change, mishap);
    const isAsked = isThere && (await send(change, mishap));
    // What is asked after the change finds nothing either.
    if (mishap.isStarved) await wait(3000);
    network.fateOfQuestions = undefined;
    // It befalls what was asked for, and not what the user does next.
    if (mishap.changesHome) network.fate = undefined;
    await mishap.meanwhile?.(about);
    network.arrive();
    network.isDeaf = false;
    witness.noteWhereabouts();
    await wait(SETTLING);
    const report = witness.report(isAsked);
    if (mishap.changesHome) {
      for await (const _ of phone.visitTabs(about.isGen3 && !mishap.changesUser))
        report.faults.push(...witness.lookRound());
    }
    return report;
  } catch (error) {
    return { faults: [`No way on: ${(error as Error).message}`], said: [], made: [] };
  }
}

/** Signs the change's user in on a phone and in a world that know of no other walk. */
async function begin(
  { account, flags, prepare, home = 0, isAtTheDoor = false }: Change,
  { before }: Mishap,
): Promise<Walk> {
  await phone.logOut();
  await simulator.steer('reset');
  network.reset();
  if (flags) await simulator.setFlags(flags, account);
  const owner = services.world.find(account);
  if (owner) prepare?.(owner);
  const isGen3 = owner?.definition.homes[0]?.generation === 3;
  const about = { account, home, isGen3, isAtTheDoor, phone, network };
  await before?.(about);
  phone.takeFaults();
  phone.start();
  if (!isAtTheDoor) await phone.signIn(account);
  await wait(3000);
  return about;
}

/** Without what it needs, a screen may well offer nothing to change. */
async function openIt(change: Change, { isStarved, isRevisited }: Mishap): Promise<boolean> {
  const { open } = change;
  if (isRevisited) {
    await open(hand);
    await phone.leaveUndone();
    const account = services.world.find(change.account);
    if (account) change.beside?.(account);
  }
  if (!isStarved) {
    await open(hand);
    return true;
  }
  // Some screens ask the identity provider what they offer.
  network.fateOfQuestions = async (pass, { path }) =>
    path === '/cognito' ? pass() : { status: 503, body: '{}' };
  return open(hand).then(
    () => true,
    () => false,
  );
}

/** Whether there was something to send. */
async function send(change: Change, mishap: Mishap): Promise<boolean> {
  if (!change.send) return false;
  const { fate, isNervous, isStarved, isUncertain = false, changesHome } = mishap;
  network.asked = 0;
  network.fate = fate;
  // A device answers on the phone's channel, and may do so at once.
  network.isDeaf = isUncertain;
  // What has to be asked first keeps the change itself waiting.
  if (changesHome) network.fateOfQuestions = fate;
  phone.setNervous(isNervous);
  try {
    await change.send(hand);
    await wait(100);
  } catch (error) {
    if (isStarved && !network.asked) return false;
    throw error;
  } finally {
    phone.setNervous();
  }
  for (let tries = 0; !network.asked && !changesHome; tries += 1) {
    if (tries > 40) throw new Error('The press asked for nothing');
    await wait(50);
  }
  return true;
}
