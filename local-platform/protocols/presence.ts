/*
 * Keeps the presence nodes and serves them over the database SDK's socket protocol. Connections
 * read and write one shared map, and the map tells its listeners of sets and deletions, whether
 * they came from a socket or from a test. A connection passes on only the nodes that its client
 * asked for.
 */
import { randomUUID } from 'node:crypto';
import type { WebSocket } from 'ws';

/** The nodes of the presence database: device id to the time of its last sign of life. */
export class PresenceNodes extends Map<string, unknown> {
  private readonly listeners = new Set<(key: string) => void>();

  override set(key: string, value: unknown): this {
    super.set(key, value);
    // The constructor of `Map` calls `set` for the first entries before this field exists, hence
    // the question mark.
    this.listeners?.forEach((listener) => listener(key));
    return this;
  }

  override delete(key: string): boolean {
    const existed = super.delete(key);
    this.listeners.forEach((listener) => listener(key));
    return existed;
  }

  override clear(): void {
    // Deletes one by one, so that listeners hear of each key.
    [...this.keys()].forEach((key) => this.delete(key));
  }

  onChange(listener: (key: string) => void): () => void {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  }
}

interface DatabaseRequest {
  t: string;
  d: { r: number; a: string; b: { p?: string; d?: unknown; cred?: string } };
}

/** One connection of the database SDK. People who have signed in may write; a closed device goes offline. */
export function acceptPresence(nodes: PresenceNodes, socket: WebSocket, host: string): void {
  const listening = new Set<string>();
  const written = new Set<string>();
  let signedIn = false;
  let missingFrames = 0;
  let frames = '';

  const send = (message: object) => socket.send(JSON.stringify(message));
  const sendNode = (key: string) => send({ t: 'd', d: { a: 'd', b: { p: key, d: nodes.get(key) ?? null } } });

  const answer = ({ r, a, b }: DatabaseRequest['d']) => {
    const key = b.p?.replace(/^\//, '') ?? '';
    let status = 'ok';
    if (a === 'auth' || a === 'gauth') signedIn = true;
    if (a === 'unauth') signedIn = false;
    if (a === 'q') {
      listening.add(key);
      sendNode(key);
    }
    if (a === 'n') listening.delete(key);
    if (a === 'p' && !signedIn) status = 'permission_denied';
    else if (a === 'p') {
      const value = b.d as { '.sv'?: string } | null;
      written.add(key);
      if (value === null) nodes.delete(key);
      else nodes.set(key, value['.sv'] === 'timestamp' ? Date.now() : value);
    }
    send({ t: 'd', d: { r, b: { s: status, d: {} } } });
  };

  const stopListening = nodes.onChange((key) => {
    if (listening.has(key)) sendNode(key);
  });
  socket.on('message', (data) => {
    const text = String(data);
    // Has to come before the test for a number, since a piece of a long message may itself be all
    // digits. After "3", three frames are joined; the third brings the count to 0, and the whole
    // is parsed.
    if (missingFrames > 0) {
      frames += text;
      missingFrames--;
    } else if (/^\d{1,6}$/.test(text)) {
      // "0" keeps the connection alive; another number says in how many frames the next message comes.
      missingFrames = Number(text);
      frames = '';
      return;
    } else {
      frames = text;
    }
    if (missingFrames > 0) return;
    const message = JSON.parse(frames) as DatabaseRequest;
    if (message.t === 'd') answer(message.d);
  });
  socket.on('close', () => {
    // Comes first, or the deletions below would be sent to a socket that has closed. Other
    // connections still hear of them.
    stopListening();
    written.forEach((key) => nodes.delete(key));
  });
  send({ t: 'c', d: { t: 'h', d: { ts: Date.now(), v: '5', h: host, s: randomUUID() } } });
}
