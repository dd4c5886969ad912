import { Capacitor } from '@capacitor/core';

/** Whether the app runs inside the phone shell, where the native plugins are. */
export const isPhone = () => Capacitor.isNativePlatform();

export const isIos = () => Capacitor.getPlatform() === 'ios';
