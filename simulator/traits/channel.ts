import { randomUUID } from 'node:crypto';

/** How long the service keeps its messages for a phone that has lost its connection. */
export const MEMORY = 120_000;

export interface Post {
  serial: string;
  messages: Uint8Array[];
  at: number;
}

type Listener = (post: Post) => void;

/** The service's messages to one phone, in order. A phone that reconnects soon gets those that it missed. */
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

  /** Whether the phone has been away for so long that it can't catch up any more. */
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

  /** The posts after a serial, or nothing if some of them are no longer kept. */
  since(serial: string): Post[] | undefined {
    if (serial === this.serial) return [];
    const [life, count] = serial.split(':');
    const missed = this.posts.slice(-(this.count - Number(count)));
    const isWhole = life === this.life && missed.length === this.count - Number(count);
    return isWhole ? missed : undefined;
  }

  /** Drops all posts, as if the service had lost them: phones then have to ask for all states again. */
  forget(): void {
    this.life = randomUUID();
    this.count = 0;
    this.posts = [];
  }
}
