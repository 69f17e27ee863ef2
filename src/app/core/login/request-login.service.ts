import { inject, Injectable } from '@angular/core';
import { filter, MonoTypeOperatorFunction } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { UserAuthInfo } from './auth.models';
import { AuthenticationFacadeService } from './store/authentication-facade.service';
import { StoredLoginService } from './stored-login.service';

/** The login that signs a request at this moment: the one in the store, or for an app that was left the stored one. */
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
   * For a write that has to wait: lets it go only while the person who made it is still signed in. What a visitor
   * made goes also after their login.
   */
  forSameWriter<T>(): MonoTypeOperatorFunction<T> {
    const appName = currentValue(this.appCore.getAppName());
    const getWriter = () => this.get(appName)?.user.username;
    const writer = getWriter();
    return filter(() => !writer || getWriter() === writer);
  }
}
