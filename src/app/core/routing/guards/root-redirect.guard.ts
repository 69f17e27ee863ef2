import { inject, Injectable } from '@angular/core';
import { CanActivate, Router, UrlTree } from '@angular/router';
import { ContainerService } from '@core/services/container.service';
import { DeviceService } from '@core/services/device.service';
import { AppPagePath } from '../route-paths';

/** Sends the bare address to the event app that this client stands for, or lets people pick one. */
@Injectable({ providedIn: 'root' })
export class RootRedirectGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly container = inject(ContainerService);
  private readonly device = inject(DeviceService);

  async canActivate(): Promise<UrlTree> {
    return this.router.createUrlTree(['/', this.container.getApp() || (await this.getNativeApp())]);
  }

  private async getNativeApp(): Promise<string> {
    const name = await this.device.getNativeAppUrl();
    return name && !(await this.container.isContainerApp(name)) ? name : AppPagePath.container;
  }
}
