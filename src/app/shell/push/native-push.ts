import { InjectionToken } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

/** The push service of the native shell, which registers its plugin under this name. */
export interface NativePush {
  initialize(options: { appId: string }): Promise<void>;
  optIn(): Promise<void>;
  /** Ties the device to a person of the platform. */
  login(options: { externalId: string }): Promise<void>;
  logout(): Promise<void>;
  /** The system asks each person once only. */
  canRequestPermission(): Promise<{ canRequest: boolean }>;
  requestPermission(): Promise<{ granted: boolean }>;
  hasPermission(): Promise<{ granted: boolean }>;
  /** There is none until the service has registered the device. */
  getSubscriptionId(): Promise<{ id?: string | null }>;
}

export const NativePushToken = new InjectionToken<NativePush>('native push service', {
  providedIn: 'root',
  factory: () => registerPlugin<NativePush>('NativePush'),
});
