import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AnimationComponent } from '@ui/frame/animation/animation.component';

@Component({
  selector: 'ov-error404',
  imports: [AnimationComponent, TranslatePipe],
  templateUrl: './error404.component.html',
  styleUrl: './error404.component.scss',
})
export class Error404Component {
  private readonly facade = inject(AppCoreFacadeService);

  protected goHome(): void {
    this.facade.dispatch(AppCoreActions.navigateHome());
  }
}
