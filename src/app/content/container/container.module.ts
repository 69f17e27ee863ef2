/*
 * Shows ContainerPageComponent at the empty child path, wherever this module is mounted.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ContainerPageComponent } from './container-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ContainerPageComponent }])] })
export class ContainerModule {}
