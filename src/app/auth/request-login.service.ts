import { inject, Injectable } from '@angular/core';
import { filter, MonoTypeOperatorFunction } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { UserAuthInfo } from './auth.models';
import { AuthenticationFacadeService } from './store/authentication-facade.service';
import { StoredLoginService } from './stored-login.service';

/** The login that signs a request at this moment. For an app that was left, that is the one to return to. */
@Injectable({ providedIn: 'root' })
export class RequestLoginService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly storedLogins = inject(StoredLoginService);

  get(appName: string | undefined): UserAuthInfo | undefined {
    return !appName || appName === currentValue(this.appCore.getAppName())
      ? currentValue(this.authentication.getUserAuthInfo())
      : this.storedLogins.get(appName);
  }

  /**
   * For a write that has to wait, be it for an answer that it needs: lets nothing through once it would leave as
   * somebody else than who is signed in now. A visitor may sign in meanwhile.
   */
  forSameWriter<T>(): MonoTypeOperatorFunction<T> {
    const appName = currentValue(this.appCore.getAppName());
    const getWriter = () => this.get(appName)?.user.username;
    const writer = getWriter();
    return filter(() => !writer || getWriter() === writer);
  }
}
