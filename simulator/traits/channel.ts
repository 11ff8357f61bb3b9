import { randomUUID } from 'node:crypto';

/** How long what was said can be caught up on. */
export const MEMORY = 120_000;

export interface Post {
  serial: string;
  messages: Uint8Array[];
  at: number;
}

type Listener = (post: Post) => void;

/** What the service tells one phone, in order. A phone that returns soon hears what it missed. */
export class Channel {
  private readonly listeners = new Set<Listener>();
  private life = randomUUID();
  private count = 0;
  private posts: Post[] = [];
  private leftAt = Date.now();

  constructor(readonly name: string) {}

  get serial(): string {
    return `${this.life}:${this.count}`;
  }

  /** Nobody has listened for so long that nobody will come back for it. */
  get isAbandoned(): boolean {
    return !this.listeners.size && Date.now() - this.leftAt > MEMORY;
  }

  post(messages: Uint8Array[]): void {
    if (!messages.length) return;
    this.count += 1;
    const post = { serial: this.serial, messages, at: Date.now() };
    const oldest = post.at - MEMORY;
    this.posts = [...this.posts.filter(({ at }) => at > oldest), post];
    for (const listener of this.listeners) listener(post);
  }

  listen(listener: Listener): () => void {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
      this.leftAt = Date.now();
    };
  }

  /** What was said after a serial; nothing if that can't be told any more. */
  since(serial: string): Post[] | undefined {
    if (serial === this.serial) return [];
    const [life, count] = serial.split(':');
    const missed = this.posts.slice(-(this.count - Number(count)));
    const isWhole = life === this.life && missed.length === this.count - Number(count);
    return isWhole ? missed : undefined;
  }

  /** Begins anew, as after a loss in the service. */
  forget(): void {
    this.life = randomUUID();
    this.count = 0;
    this.posts = [];
  }
}
