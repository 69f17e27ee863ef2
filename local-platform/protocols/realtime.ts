/*
 * Passes messages between the connections attached to a channel, in the realtime SDK's JSON
 * protocol. A connection is welcomed if its token is known and then asks for channels; the rules
 * given to the constructor decide on both. Messages from clients and from the platform take the
 * same way through `publish`. The state lies in the set of open connections, so a closed socket
 * takes its channels with it, and no message is kept for later.
 */
import { randomUUID } from 'node:crypto';
import type { WebSocket } from 'ws';

/** The kinds of protocol message that the realtime SDK and its server exchange, by their number. */
const Action = {
  heartbeat: 0,
  ack: 1,
  nack: 2,
  connected: 4,
  close: 7,
  closed: 8,
  error: 9,
  attach: 10,
  attached: 11,
  detach: 12,
  detached: 13,
  message: 15,
  auth: 17,
} as const;

/**
 * Has to stay below the `maxIdleInterval` of 15 seconds announced in `welcome`, after which the
 * client takes a silent connection for dead.
 */
const HEARTBEAT = 10_000;

interface ProtocolMessage {
  action: number;
  id?: string;
  channel?: string;
  msgSerial?: number;
  messages?: { name?: string; data?: unknown }[];
  auth?: { accessToken?: string };
}

interface Connection {
  id: string;
  token: string;
  clientId: string;
  channels: Set<string>;
  /**
   * Must work without `this`, since `welcome` takes it out of the object.
   */
  send(message: object): void;
}

export interface RealtimeRules {
  knowsToken(token: string): boolean;
  mayAttach(token: string, channel: string): boolean;
}

/** The modes that an attached channel is given. */
const MAY_PUBLISH_AND_SUBSCRIBE = (1 << 17) | (1 << 18);

/** Channels with messages, over connections that speak the realtime SDK's JSON protocol. */
export class RealtimeServer {
  private readonly connections = new Set<Connection>();
  private readonly rules: RealtimeRules;

  constructor(rules: RealtimeRules) {
    this.rules = rules;
  }

  accept(socket: WebSocket, query: URLSearchParams): void {
    const connection: Connection = {
      id: randomUUID(),
      token: query.get('access_token') ?? '',
      clientId: query.get('clientId') ?? '*',
      channels: new Set(),
      send: (message) => socket.send(JSON.stringify(message)),
    };
    // A refused connection is never added, so it has no timer to clear and receives no messages.
    if (!this.welcome(connection)) return socket.close();

    this.connections.add(connection);
    const heartbeat = setInterval(() => connection.send({ action: Action.heartbeat }), HEARTBEAT);
    socket.on('message', (text) => this.receive(connection, JSON.parse(String(text)) as ProtocolMessage));
    socket.on('close', () => {
      clearInterval(heartbeat);
      this.connections.delete(connection);
    });
  }

  /** Channels that clients are attached to now, each once, in order. */
  channels(): string[] {
    return [...new Set([...this.connections].flatMap(({ channels }) => [...channels]))].sort();
  }

  publish(channel: string, messages: { name?: string; data?: unknown }[]): void {
    const message = {
      action: Action.message,
      id: randomUUID(),
      channel,
      timestamp: Date.now(),
      messages,
    };
    // Includes the connection that sent the message. Who attaches later does not get it.
    for (const connection of this.connections) {
      if (connection.channels.has(channel)) connection.send(message);
    }
  }

  /** Answers with the connection's details, or with the error on which the client asks for a new token. */
  private welcome({ id, token, clientId, send }: Connection): boolean {
    if (!this.rules.knowsToken(token)) {
      send({ action: Action.error, error: { code: 40142, statusCode: 401, message: 'Token expired' } });
      return false;
    }
    send({
      action: Action.connected,
      connectionId: id,
      connectionDetails: {
        connectionKey: id,
        clientId,
        connectionStateTtl: 120_000,
        maxIdleInterval: 15_000,
        maxMessageSize: 65_536,
      },
    });
    return true;
  }

  private receive(connection: Connection, message: ProtocolMessage): void {
    const { channel = '', msgSerial, messages = [] } = message;
    switch (message.action) {
      case Action.heartbeat:
        connection.send({ action: Action.heartbeat, id: message.id });
        break;
      case Action.attach:
        if (this.rules.mayAttach(connection.token, channel)) {
          connection.channels.add(channel);
          connection.send({
            action: Action.attached,
            channel,
            channelSerial: randomUUID(),
            flags: MAY_PUBLISH_AND_SUBSCRIBE,
          });
        } else {
          const error = { code: 40160, statusCode: 401, message: `No permission for channel ${channel}` };
          connection.send({ action: Action.error, channel, error });
        }
        break;
      case Action.detach:
        connection.channels.delete(channel);
        connection.send({ action: Action.detached, channel });
        break;
      case Action.message:
        // `msgSerial` tells the client which of its messages this confirms. One protocol message
        // counts as 1, even with several entries in `messages`.
        connection.send({ action: Action.ack, msgSerial, count: 1 });
        this.publish(channel, messages);
        break;
      case Action.auth:
        // A renewal keeps the connection and its channels. Only later attachments are checked
        // against the new token, and `welcome` sends the `connected` answer that the SDK waits
        // for.
        connection.token = message.auth?.accessToken ?? '';
        this.welcome(connection);
        break;
      case Action.close:
        // The entry itself goes when the socket closes, in `accept`.
        connection.send({ action: Action.closed });
        break;
    }
  }
}
