const PhoneEnvironment = require('../../scripts/jestEnvironment');

/** A phone and its home in one thread, connected to the process that hands out the walks. */
module.exports = class extends PhoneEnvironment {
  async setup() {
    await super.setup();
    // The phone's clock never rests, so without its parent process the phone would run for ever.
    process.once('disconnect', () => process.exit());
    if (!process.connected) process.exit();
    this.global.office = {
      take: () =>
        new Promise((resolve) => {
          process.once('message', resolve);
          process.send({ isFree: true });
        }),
      // `process.send` can't take objects from Jest's sandbox, so it gets a copy made outside.
      tell: (report) => process.send({ report: JSON.parse(JSON.stringify(report)) }),
    };
  }

  async teardown() {
    this.global.clock.stop();
    await super.teardown();
    process.disconnect();
  }
};
