/*
 * Takes errands from an office outside the test, walks the change and mishap that each one names,
 * and hands the report back before taking the next.
 */
import { changes } from './changes';
import { mishaps, proofs } from './mishaps';
import type { Errand, Report } from './report';
import { walk } from './walk';

interface Outside {
  clock: { waitFor: <Answer>(answer: Promise<Answer>) => Promise<Answer> };
  office: { take: () => Promise<Partial<Errand>>; tell: (report: Report) => void };
}

const { clock, office } = globalThis as unknown as Outside;

// One phone takes one walk after another. After a failure, the next walk begins on a new phone.
test('the walks that are handed out', async () => {
  for (let isWell = true; isWell; ) {
    const errand = await clock.waitFor(office.take());
    const change = changes.find(({ name }) => name === errand.change);
    const proof = proofs.find(({ name }) => name === errand.mishap);
    const mishap = proof ?? mishaps.find(({ name }) => name === errand.mishap);
    // An errand that names no known change or mishap ends the loop, and the test passes.
    if (!change || !mishap) return;
    const report = await walk(change, mishap);
    // Faults in a proof don't stop the phone. With any other mishap one fault does, once its
    // report is told.
    isWell = Boolean(proof) || !report.faults.length;
    office.tell(report);
  }
});
