// Passes the signals of a call between the members of its channel.
import type { WebSocket } from 'ws';

import { getOrCreate } from '../../server/world';

interface Frame {
  name: 'join' | 'signal';
  channel: string;
  uid: number;
  to: number;
  signal: unknown;
}

const send = (socket: WebSocket | undefined, frame: object) => socket?.send(JSON.stringify(frame));

export function createCallSignals() {
  const channels = new Map<string, Map<number, WebSocket>>();

  function join(socket: WebSocket, { channel, uid }: Frame) {
    const members = getOrCreate(channels, channel, () => new Map<number, WebSocket>());
    // If the user joins again, the old connection is dead.
    members.get(uid)?.close();
    members.delete(uid);
    send(socket, { name: 'in', uids: [...members.keys()] });
    members.set(uid, socket);
    socket.on('close', () => {
      if (members.get(uid) !== socket) return;
      members.delete(uid);
      for (const other of members.values()) send(other, { name: 'gone', uid });
      if (!members.size) channels.delete(channel);
    });
    return { members, uid };
  }

  return {
    connect(socket: WebSocket) {
      let place: ReturnType<typeof join> | null = null;
      socket.on('message', (data) => {
        const frame = JSON.parse(String(data)) as Frame;
        if (frame.name === 'join') place = join(socket, frame);
        else if (place) {
          const { to, signal } = frame;
          send(place.members.get(to), { name: 'signal', from: place.uid, signal });
        }
      });
    },
  };
}
