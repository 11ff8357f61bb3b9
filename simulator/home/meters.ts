/** The time between two readings that are kept: ten minutes. */
export const TICK = 600_000;

/**
 * A home's energy meters. They only count up, and keep a reading every ten minutes. The energy of any
 * window is the difference of two readings, so hours add up to their day, and days to their month.
 */
export class Meters {
  private rows: Float64Array[];
  private readonly rowOf = new Map<string, number>();
  private ticks = 0;
  private now: number;

  constructor(
    names: readonly string[],
    readonly start: number,
    expectedEnd: number,
  ) {
    const capacity = Math.ceil((expectedEnd - start) / TICK) + 1000;
    this.rows = names.map(() => new Float64Array(capacity));
    names.forEach((name, row) => {
      this.rowOf.set(name, row);
    });
    this.now = start;
  }

  /** The index by which `count` finds a meter. */
  row(name: string): number {
    const row = this.rowOf.get(name);
    if (row === undefined) throw new Error(`No meter named ${name}`);
    return row;
  }

  count(row: number, kilowattHours: number): void {
    const meter = this.rows[row] as Float64Array;
    meter[this.ticks + 1] = (meter[this.ticks + 1] as number) + kilowattHours;
  }

  /** Moves the meters on to an instant, at most to the end of the running tick. */
  moveTo(now: number): void {
    this.now = now;
    if (now < this.tickEnd()) return;
    this.ticks += 1;
    if (this.ticks + 2 >= (this.rows[0]?.length ?? 0)) this.grow();
    for (const meter of this.rows) meter[this.ticks + 1] = meter[this.ticks] as number;
  }

  tickEnd(): number {
    return this.start + (this.ticks + 1) * TICK;
  }

  /** What a meter counted between two instants, assuming an even rate from one reading to the next. */
  between(name: string, from: number, to: number): number {
    if (to <= from) return 0;
    const meter = this.rows[this.row(name)] as Float64Array;
    return this.reading(meter, to) - this.reading(meter, from);
  }

  private reading(meter: Float64Array, at: number): number {
    if (at <= this.start) return 0;
    const tick = Math.min(Math.floor((at - this.start) / TICK), this.ticks);
    const before = meter[tick] as number;
    const after = meter[tick + 1] as number;
    const tickStart = this.start + tick * TICK;
    const recorded = tick === this.ticks ? Math.max(1, this.now - tickStart) : TICK;
    return before + (after - before) * Math.min(1, (at - tickStart) / recorded);
  }

  private grow(): void {
    this.rows = this.rows.map((meter) => {
      const larger = new Float64Array(meter.length * 2);
      larger.set(meter);
      return larger;
    });
  }
}
