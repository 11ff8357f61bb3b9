import type { Change } from './change';
import { services } from './device/home';
import { type Fate, network } from './device/network';
import { type Mishap, REFUSAL, type Walk } from './mishaps';
import * as phone from './phone';
import { findDelays, findGaps, findGuesses, type Reading, takeReading } from './reading';
import type { Report } from './report';
import { Witness } from './witness';

const { hand, simulator, wait } = phone;

/** In milliseconds: long enough for the polls and the app's own time limits. */
const SETTLING = 40_000;

/** Makes one change in one mishap, and returns what the witness says about it. */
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
    // What the app requests right after the change is refused, too.
    if (mishap.isStarved) await wait(3000);
    const hungry = takeReading();
    network.fateOfQuestions = undefined;
    // The mishap befalls the requests sent so far, and not those of the next home or user.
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

/**
 * Opens the screen again, now with all its answers. Objects to what it had claimed without knowing
 * it, to what it should have updated by itself, and to what is still missing.
 */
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

/** Clears the phone and the simulator of earlier walks, and opens the sign-in or the user's home. */
async function begin(
  { account, flags, prepare, home = 0, isAtTheDoor = false }: Change,
  { before }: Mishap,
): Promise<Walk> {
  await phone.logOut();
  // The mocks of the phone's parts record every call, and so would keep every screen in memory.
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

/** Opens the change's screen. False if a screen without its answers offers nothing to change. */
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
  // If the screen is only read, it is the answers to its own requests that come too late.
  const isTooLate = changesHome && !change.send;
  if (!isStarved && !isTooLate) {
    network.fateOfQuestions = fateOfQuestions;
    await open(hand);
    return true;
  }
  // Some screens offer a change only once the identity provider has answered.
  const starve: Fate = async (pass, { path }) =>
    path === '/cognito' && change.send ? pass() : REFUSAL;
  // The mishap's `before` may already have chosen which requests to refuse.
  network.fateOfQuestions ??= isTooLate ? fate : starve;
  return open(hand).then(
    () => true,
    () => false,
  );
}

/** Sends the change. False if the screen had nothing to send. */
async function send(change: Change, mishap: Mishap): Promise<boolean> {
  if (!change.send) return false;
  const { fate, fateOfQuestions, isNervous, isUncertain = false, changesHome, isOffline } = mishap;
  const isStarved = mishap.isStarved || isOffline;
  network.asked = 0;
  network.fate = fate;
  // A device answers on the realtime channel, perhaps at once. That answer has to get lost, too.
  network.isDeaf = isUncertain;
  // Earlier requests are still waiting for their late answers. New ones are answered at once.
  if (fateOfQuestions) network.fateOfQuestions = undefined;
  // The app may have to ask for something before it sends the change, and that answer is late, too.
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
    // Without the answers that it needs first, the app may not have sent the change.
    if (tries > 40 && isStarved) return false;
    if (tries > 40) throw new Error('The press asked for nothing');
    await wait(50);
  }
  return true;
}
