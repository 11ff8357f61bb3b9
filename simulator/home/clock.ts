/** The time of the simulated world: real time until a test sets it, at the speed it asks for. */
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
