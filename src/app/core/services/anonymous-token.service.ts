/*
 * Makes a new random UUID on each call and keeps none.
 */
import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class AnonymousTokenService {
  generateToken(): string {
    return crypto.randomUUID();
  }
}
