import type { Change } from './change';
import { services } from './device/home';
import { type Fate, network } from './device/network';
import { type Mishap, REFUSAL, type Walk } from './mishaps';
import * as phone from './phone';
import { findDelays, findGaps, findGuesses, type Reading, takeReading } from './reading';
import type { Report } from './report';
import { Witness } from './witness';

const { hand, simulator, wait } = phone;

/** The polls and the app's own time limits have run by then. */
const SETTLING = 40_000;

/** One change in one mishap, and what the witness says to it. */
export async function walk(change: Change, mishap: Mishap): Promise<Report> {
  try {
    const hasOtherAlerts = mishap.isStarved || (mishap.beforehand && !mishap.isOffline);
    const stopClosing = hasOtherAlerts ? phone.closeAlerts() : () => 0;
    const about = await begin(change, mishap);
    const isThere = await openIt(change, mishap, about.isGen3);
    await wait(1000);
    await mishap.beforehand?.(about);
    const witness = new Witness(change, mishap);
    const isAsked = isThere && (await send(change, mishap));
    const alerts = stopClosing();
    // What is asked after the change finds nothing either.
    if (mishap.isStarved) await wait(3000);
    const hungry = takeReading();
    network.fateOfQuestions = undefined;
    // It befalls what was asked for, and not what the user does next.
    if (mishap.changesHome) network.fate = undefined;
    await mishap.meanwhile?.(about);
    network.arrive();
    network.isDeaf = false;
    witness.noteWhereabouts();
    await wait(SETTLING);
    const report = witness.report(isAsked);
    if (mishap.beforehand && alerts > 1) report.faults.push(`${alerts} alerts told of the same`);
    if (mishap.isIdle || (mishap.isStarved && !change.send)) {
      report.faults.push(...(await openAgain(change, mishap, about, hungry)));
    }
    if (mishap.changesHome) {
      for await (const _ of phone.visitTabs(about.isGen3 && !mishap.changesUser))
        report.faults.push(...witness.lookRound());
    }
    return report;
  } catch (error) {
    return { faults: [`No way on: ${(error as Error).message}`], said: [], made: [] };
  }
}

/** What the screen said without its answers, or went on saying, and no longer says when it is opened again. */
async function openAgain(
  { open }: Change,
  { isStarved, isReloaded }: Mishap,
  { isGen3 }: Walk,
  hungry: Reading,
): Promise<string[]> {
  const last = takeReading();
  network.fateOfQuestions = undefined;
  await phone.leaveUndone(isGen3);
  await open(hand);
  await wait(5000);
  const now = takeReading();
  const dropped = new Set([
    ...(isStarved ? [hungry, last].flatMap((one) => findGuesses(one, now)) : []),
    ...findDelays(last, now, isReloaded),
  ]);
  const gaps = findGaps(now);
  return [
    ...(dropped.size ? [`Opened again, it no longer says: ${[...dropped].join(' | ')}`] : []),
    ...(gaps.length ? [`Opened again, it still says: ${gaps.join(' | ')}`] : []),
  ];
}

/** Signs the change's user in on a phone and in a world that know of no other walk. */
async function begin(
  { account, flags, prepare, home = 0, isAtTheDoor = false }: Change,
  { before }: Mishap,
): Promise<Walk> {
  await phone.logOut();
  // What stands in for a phone's parts notes every call, and would keep every screen alive with it.
  jest.clearAllMocks();
  await simulator.steer('reset');
  network.reset();
  if (flags) await simulator.setFlags(flags, account);
  const owner = services.world.find(account);
  if (owner) prepare?.(owner);
  const isGen3 = owner?.definition.homes[0]?.generation === 3;
  const about = { account, owner, home, isGen3, isAtTheDoor, phone, network };
  await before?.(about);
  phone.takeFaults();
  phone.start();
  if (!isAtTheDoor) await phone.signIn(account);
  await wait(3000);
  return about;
}

/** Without what it needs, a screen may well offer nothing to change. */
async function openIt(
  change: Change,
  { isStarved, isRevisited, changesHome, fate, fateOfQuestions }: Mishap,
  isGen3: boolean,
): Promise<boolean> {
  const { open } = change;
  if (isRevisited) {
    await open(hand);
    await phone.leaveUndone(isGen3);
    const account = services.world.find(change.account);
    if (account) change.beside?.(account);
  }
  // What a screen has asked for by itself comes too late as well.
  const isTooLate = changesHome && !change.send;
  if (!isStarved && !isTooLate) {
    network.fateOfQuestions = fateOfQuestions;
    await open(hand);
    return true;
  }
  // Some screens ask the identity provider what they offer.
  const starve: Fate = async (pass, { path }) =>
    path === '/cognito' && change.send ? pass() : REFUSAL;
  // Some are missing from the start.
  network.fateOfQuestions ??= isTooLate ? fate : starve;
  return open(hand).then(
    () => true,
    () => false,
  );
}

/** Whether there was something to send. */
async function send(change: Change, mishap: Mishap): Promise<boolean> {
  if (!change.send) return false;
  const { fate, fateOfQuestions, isNervous, isUncertain = false, changesHome, isOffline } = mishap;
  const isStarved = mishap.isStarved || isOffline;
  network.asked = 0;
  network.fate = fate;
  // A device answers on the phone's channel, and may do so at once.
  network.isDeaf = isUncertain;
  // What was asked for on the way is still under way.
  if (fateOfQuestions) network.fateOfQuestions = undefined;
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
  for (let tries = 0; !network.asked && !changesHome && !isOffline; tries += 1) {
    // It may have had to ask something first.
    if (tries > 40 && isStarved) return false;
    if (tries > 40) throw new Error('The press asked for nothing');
    await wait(50);
  }
  return true;
}
