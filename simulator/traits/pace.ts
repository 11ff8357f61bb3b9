const BEAT = 10;
const SECOND = 1000;

interface Stream<Source> {
  isOver: () => boolean;
  /** Costly, so asked only once a second. */
  sources: () => Source[];
  send: (sources: Source[]) => void;
}

/**
 * Lets the sources send in turn, `perSecond` messages in all. A beat that comes late makes up for
 * the time missed, but for no more than a second.
 */
export class Pace<Source> {
  private readonly timer = setInterval(() => this.beat(), BEAT).unref();
  private readonly start = Date.now();
  private sent = 0;
  private sources: Source[] = [];
  private listedAt = -Infinity;

  constructor(
    private readonly perSecond: number,
    private readonly stream: Stream<Source>,
  ) {}

  stop(): void {
    clearInterval(this.timer);
  }

  private beat(): void {
    if (this.stream.isOver()) {
      this.stop();
      return;
    }
    const now = Date.now();
    const due = Math.floor(((now - this.start) * this.perSecond) / SECOND) - this.sent;
    if (due <= 0) return;
    if (now - this.listedAt >= SECOND) {
      this.sources = this.stream.sources();
      this.listedAt = now;
    }
    const { sources, sent } = this;
    this.sent += due;
    if (!sources.length) return;
    const length = Math.min(due, this.perSecond);
    this.stream.send(
      Array.from({ length }, (_, index) => sources[(sent + index) % sources.length] as Source),
    );
  }
}
