/*
 * Lists the documents of the app and draws their PDF files on request instead of keeping any. A
 * download finds a document and draws its name, while the media route draws the title in its
 * address.
 */
import { find, shape } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { paper } from '../assets/drawings.ts';

export function documents({ app, server, data }: Platform): void {
  const ofApp = (call: Call) => data.documents.filter((document) => document.app === call.app.url_name);

  app.get('/documents/', (call) => ofApp(call).map((document) => shape(call, document)));
  // Answers with the module's id alone, once the module is found.
  app.get('/modules/:id/document/', ({ params }) => ({ module: find(data.modules, params['id']).id }));
  app.get('/modules/:id/document/documents/', (call) =>
    ofApp(call)
      .filter(({ module }) => module === call.id())
      .map((document) => shape(call, document)),
  );
  app.get('/documents/:id/download/', (call) => {
    // Searches among the app's own documents, so an id from another app isn't found.
    const { name } = find(ofApp(call), call.id());
    call.reply.type('application/pdf');
    return paper(name);
  });

  server.get<{ Params: { title: string } }>('/media/papers/:title.pdf', ({ params }, reply) => {
    reply.type('application/pdf');
    return paper(params.title);
  });
}
