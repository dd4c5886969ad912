import { Capacitor } from '@capacitor/core';

/**
 * Whether the app runs inside the phone shell, where the native plugins are. Import their modules, and call the plugin on
 * the module: a plugin on its own cannot be handed out by an async function, which would wait for it for ever.
 */
export const isPhone = () => Capacitor.isNativePlatform();

export const isIos = () => Capacitor.getPlatform() === 'ios';
