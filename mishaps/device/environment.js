const PhoneEnvironment = require('../../scripts/jestEnvironment');

/** A phone and a home in one thread, with a clock of their own, and the way to whoever hands out the walks. */
module.exports = class extends PhoneEnvironment {
  async setup() {
    await super.setup();
    // Its clock never rests, so a phone that was left alone would run for ever.
    process.once('disconnect', () => process.exit());
    if (!process.connected) process.exit();
    this.global.office = {
      take: () =>
        new Promise((resolve) => {
          process.once('message', resolve);
          process.send({ isFree: true });
        }),
      // Made of this realm's objects, or they could not be sent.
      tell: (report) => process.send({ report: JSON.parse(JSON.stringify(report)) }),
    };
  }

  async teardown() {
    this.global.clock.stop();
    await super.teardown();
    process.disconnect();
  }
};
