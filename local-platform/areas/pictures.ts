/*
 * Draws SVG pictures on request: the kind picks the drawing function, and the file name without
 * its .svg ending becomes the argument. Other endings are answered as not found.
 */
import { notFound } from '../api.ts';
import type { Platform } from '../api.ts';
import { drawings } from '../assets/drawings.ts';

export function pictures({ server }: Platform): void {
  server.get<{ Params: { kind: string; file: string } }>('/media/:kind/:file', ({ params }, reply) => {
    const draw = drawings[params.kind];
    if (!draw || !params.file.endsWith('.svg')) throw notFound();
    reply.header('Cache-Control', 'max-age=3600');
    return reply.type('image/svg+xml').send(draw(params.file.slice(0, -4)));
  });
}
