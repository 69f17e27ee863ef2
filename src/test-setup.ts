import { TestBed } from '@angular/core/testing';
import { MockStore } from '@ngrx/store/testing';

// Test files share their modules, so a selector that one has overridden would stay so for the next.
afterEach(() => TestBed.inject(MockStore, null)?.resetSelectors());

// The tests' browser has none, as it lays nothing out.
globalThis.ResizeObserver ??= class implements ResizeObserver {
  observe(): void {}
  unobserve(): void {}
  disconnect(): void {}
};
