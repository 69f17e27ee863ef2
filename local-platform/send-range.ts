import type { FastifyReply, FastifyRequest } from 'fastify';

/** A file, or the part of it that a player asks for: players can't seek without that. */
export function sendRange({ headers }: FastifyRequest, reply: FastifyReply, file: Buffer): FastifyReply {
  reply.header('Accept-Ranges', 'bytes');
  if (!headers.range) return reply.send(file);
  const [, from = '0', to = ''] = /^bytes=(\d+)-(\d*)$/.exec(headers.range) ?? [];
  const start = Number(from);
  const end = Math.min(to ? Number(to) : Infinity, file.length - 1);
  reply.code(206).header('Content-Range', `bytes ${start}-${end}/${file.length}`);
  return reply.send(file.subarray(start, end + 1));
}
