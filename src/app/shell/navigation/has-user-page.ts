import { Routes } from '@angular/router';
import { RoutePath } from '@core/routing/route-paths';
import { Error404Component } from '@shell/error-pages/error404/error404.component';

/** Whether there is a page at `user/<path>`. Those that this client doesn't have yet answer "not found". */
export function hasUserPage(routes: Routes, path: string): boolean {
  return findUserPages(routes).some((page) => page.path === path && page.component !== Error404Component);
}

function findUserPages(routes: Routes): Routes {
  return routes.flatMap(({ path, children = [] }) =>
    path === RoutePath.user ? children : findUserPages(children),
  );
}
