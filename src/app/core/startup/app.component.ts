/*
 * A component for the ov-app element that draws nothing itself.
 */
import { Component } from '@angular/core';

@Component({ selector: 'ov-app', template: '' })
export class AppComponent {}
