/** The time of the simulated world: the real time, until a test sets another time or speed. */
export class Clock {
  private base = Date.now();
  private setAt = Date.now();
  private speed = 1;

  now(): number {
    return this.base + (Date.now() - this.setAt) * this.speed;
  }

  set(now: number, speed = 1): void {
    this.base = now;
    this.setAt = Date.now();
    this.speed = speed;
  }

  reset(): void {
    this.set(Date.now());
  }
}
