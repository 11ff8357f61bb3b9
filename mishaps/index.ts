// npm run mishaps: every change in every mishap, on as many phones as there are processors.
// npm run mishaps -- "rate plan" "lost": only those whose names hold all of these.
import { type ChildProcess, fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { changes } from './changes';
import { mishaps, proofs } from './mishaps';
import { type Errand, print, type Report } from './report';

/** In milliseconds. No walk takes this long, even on a busy machine. */
const LIMIT = 300_000;

const words = process.argv.slice(2);
const phones = Number(process.env.PHONES) || availableParallelism();

const all = mishaps
  .flatMap((mishap) =>
    changes
      // A screen that is only read sends no change, so mishaps that befall only that request are left out.
      .filter(({ send }) => (send ? !mishap.isIdle : mishap.meanwhile || !mishap.fate))
      .filter(({ beside }) => beside || !mishap.isRevisited || mishap.isIdle)
      .filter(({ isAtTheDoor }) => !isAtTheDoor || !mishap.isAtHome)
      .filter(({ isBinding }) => !isBinding || !mishap.leaves || mishap.changesUser)
      .filter(({ isExchange }) => !isExchange || !mishap.isShared)
      .filter(({ needsGrid }) => !needsGrid || !mishap.isDark)
      .filter(({ isMishap }) => !isMishap || mishap === mishaps[0])
      .map(({ name }): Errand => ({ change: name, mishap: mishap.name })),
  )
  .filter(({ change, mishap }) => words.every((word) => `${change}: ${mishap}`.includes(word)));
// The faults made on purpose come first: a witness that misses one of them can't be trusted.
const lies = proofs.map(({ change, name }): Errand => ({ change, mishap: name }));
const waiting = [...lies, ...all];
/**
 * Walks that new phones repeat: they failed on a used phone, perhaps because of earlier ones, or
 * their phone broke down, perhaps because the machine was busy.
 */
const again: Errand[] = [];
const brokenDown = new Set<Errand>();
/** Phones in a row that have ended before they could begin a walk. */
let failedStarts = 0;
let failures = 0;
let done = 0;

function finish(errand: Errand, report: Report, isFirst: boolean): void {
  const proof = proofs.find(({ name }) => name === errand.mishap);
  if (proof) {
    if (report.faults.some((fault) => proof.betrays.test(fault))) return;
    console.error(`The witness misses ${errand.mishap}.\n\n${print(errand, report)}`);
    process.exit(1);
  }
  if (report.faults.length && !isFirst) {
    again.push(errand);
    return;
  }
  done += 1;
  if (!report.faults.length) return;
  failures += 1;
  console.log(`${print(errand, report)}\n`);
}

/** One phone, from its start to its first failure. */
const runPhone = () =>
  new Promise<void>((resolve) => {
    const phone: ChildProcess = fork(
      'node_modules/jest/bin/jest.js',
      ['--config', 'mishaps/jest.config.js', '--runInBand'],
      {
        // Leaves out tsx, which would slow Jest down: Jest compiles by itself. Most objects of a
        // walk are short-lived, but without limits a phone would grow to 4 GB before it frees any.
        execArgv: ['--max-semi-space-size=64', '--max-old-space-size=1500'],
        stdio: ['ignore', 'ignore', process.env.DEBUG ? 'inherit' : 'ignore', 'ipc'],
      },
    );
    let errand: Errand | undefined;
    let walks = 0;
    let timer: NodeJS.Timeout | undefined;
    phone.on('message', ({ report }: { report?: Report }) => {
      clearTimeout(timer);
      failedStarts = 0;
      if (report && errand) {
        finish(errand, report, walks === 1);
        errand = undefined;
        return;
      }
      errand = (walks ? undefined : again.shift()) ?? waiting.shift();
      walks += 1;
      phone.send(errand ?? {});
      if (errand) timer = setTimeout(() => phone.kill('SIGKILL'), LIMIT);
    });
    phone.once('exit', () => {
      clearTimeout(timer);
      if (!walks) failedStarts += 1;
      if (failedStarts > phones) {
        console.error('No phone starts. DEBUG=1 shows why.');
        process.exit(1);
      }
      if (errand && brokenDown.has(errand)) {
        finish(errand, { faults: ['The phone broke down twice'], said: [], made: [] }, true);
      } else if (errand) {
        brokenDown.add(errand);
        again.push(errand);
      }
      resolve();
    });
  });

async function keepPhoneInUse(): Promise<void> {
  while (waiting.length || again.length) await runPhone();
}

async function run(): Promise<void> {
  const start = Date.now();
  await Promise.all(Array.from({ length: Math.min(phones, all.length) }, keepPhoneInUse));
  const minutes = ((Date.now() - start) / 60_000).toFixed(1);
  console.log(`${done - failures} passed, ${failures} failed`);
  console.log(`${done} walks in ${minutes} minutes`);
  process.exitCode = failures || !done ? 1 : 0;
}

run();
