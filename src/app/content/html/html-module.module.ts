/*
 * Shows HtmlModuleComponent at the empty child path, wherever this module is mounted.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { HtmlModuleComponent } from './html-module.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: HtmlModuleComponent }])] })
export class HtmlModuleModule {}
