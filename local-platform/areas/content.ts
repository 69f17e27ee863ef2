/*
 * Serves maps, information pages, widget rows and columns, and networking rooms, limited to the
 * app that asks. The records name a module and not an app, so the routes share filters that go
 * through data.modules. The directions page is plain HTML and is registered on the server itself,
 * outside the app's routes.
 */
import { find, shape } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { htmlPage } from '../assets/html.ts';

/** What organisers build of pieces: maps, information pages, tile walls and lists of rooms. */
export function content({ app, server, data }: Platform): void {
  // The app in this callback is the module's field and hides the outer app that registers routes.
  const isOfApp = (call: Call, moduleId: number) =>
    data.modules.some(({ id, app }) => id === moduleId && app === call.app.url_name);
  const ofApp = <T extends { module: number }>(call: Call, records: T[]) =>
    records.filter(({ module }) => isOfApp(call, module));
  // Checks the app as well as the module, so the id of another app's module gives an empty list.
  const ofModule = <T extends { module: number }>(call: Call, records: T[]) =>
    ofApp(call, records).filter(({ module }) => module === call.id());

  app.get('/maps/', (call) => ofApp(call, data.maps));
  app.get('/module-types/map/', (call) => ofApp(call, data.mapModules));
  server.get('/pages/directions', (_, reply) =>
    reply
      .type('text/html')
      .send(
        htmlPage(
          'Getting here',
          '<p>Harbour Halls, Pier 1. Ten minutes on foot from the central station.</p><img src="/media/photos/harbour.svg" alt="" width="100%">',
        ),
      ),
  );

  app.get('/modules/:id/infobooth/infobooths/', (call) =>
    ofModule(call, data.infoPages).map((page) => shape(call, page)),
  );
  app.get('/booths/:id/', (call) => {
    const page = find(ofApp(call, data.infoPages), call.params['id']);
    // Replaces the ids in more with the pages themselves, in the listed order.
    return shape(call, page, { more: () => page.more.map((id) => find(data.infoPages, id)) });
  });

  // The widget of a row holds a module id.
  const rowsOfApp = (call: Call) => data.widgetRows.filter(({ widget }) => isOfApp(call, widget));
  app.get('/widget-rows/', rowsOfApp);
  // A column leads to its app in two steps: its row is matched by uuid, and that row's widget
  // names the module.
  app.get('/widget-cols/', (call) =>
    data.widgetColumns.filter(({ row }) => rowsOfApp(call).some(({ uuid }) => uuid === row)),
  );

  app.get('/modules/:id/mingla/rooms/', (call) => ofModule(call, data.networkingRooms));
}
