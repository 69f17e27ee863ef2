/*
 * Checks what the storage service writes as text, what it throws away, and how long its memory
 * holds. The tests use the local storage of the test environment, emptied before each.
 */
import { TestBed } from '@angular/core/testing';
import { StorageService } from './storage.service';

describe('StorageService', () => {
  let storage: StorageService;

  beforeEach(() => {
    localStorage.clear();
    storage = TestBed.inject(StorageService);
  });

  it.each([
    [true, '{"$$_":true}'],
    ['ann', '{"$$_":"ann"}'],
    [[1, 2], '[1,2]'],
    [{ a: 1 }, '{"a":1}'],
  ])('stores %o so that it comes back as it was', (value, stored) => {
    storage.put('key', value);

    expect(localStorage.getItem('key')).toBe(stored);
    // get would answer from memory and prove nothing about the text.
    expect(storage.getFromStorage('key')).toEqual(value);
  });

  // The second text is valid JSON but holds no value.
  it.each(['{broken', 'null'])('removes what it cannot read: %s', (text) => {
    localStorage.setItem('key', text);

    expect(storage.get('key')).toBeUndefined();
    expect(localStorage.getItem('key')).toBeNull();
  });

  it('remembers what it has read until another tab changes it', () => {
    expect(storage.get('key')).toBeUndefined();
    localStorage.setItem('key', '{"a":1}');
    // The absence was remembered too, and a write in the same tab sends no storage event.
    expect(storage.get('key')).toBeUndefined();

    window.dispatchEvent(new StorageEvent('storage', { key: 'key' }));

    expect(storage.get('key')).toEqual({ a: 1 });
  });
});
