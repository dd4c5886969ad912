/* eslint-disable @typescript-eslint/no-explicit-any -- What goes over the bridge has no types. */
import type { Page } from '@playwright/test';
import { existsSync, globSync, readFileSync } from 'node:fs';

export type System = 'android' | 'ios';

/** `later` sends further answers to the same call, as Cordova's plugins do. */
type Native = (options: any, later: (answer: unknown) => void) => unknown;

/** What the app has asked of the phone: `{ name: 'Camera.takePhoto', options: { quality: 100 } }`. */
export interface Call {
  name: string;
  options: any;
}

/**
 * Makes a phone of the page: the built app runs over Capacitor's own bridge, with the plugins' own code, and this file plays the
 * native side as their sources have it. What reaches that is added to the calls. An iPhone's browser engine, the keyboard and the
 * system's dialogs are missing.
 */
export async function phone(page: Page, system: System, calls: Call[]): Promise<void> {
  const given = outside(page);
  await page.exposeFunction('callPhone', async (name: string, options: any, callbackId: string) => {
    calls.push({ name, options });
    const later = (answer: unknown) => void page.evaluate(answerLater, { callbackId, answer }).catch(() => undefined);
    return given[name]?.(options, later);
  });

  const config = readFileSync('capacitor.config.ts', 'utf8');
  const settings: Settings = {
    appId: config.match(/appId: '(.+?)'/)?.[1] ?? '',
    appName: config.match(/appName: '(.+?)'/)?.[1] ?? '',
    http: /CapacitorHttp: { enabled: true/.test(config),
    system,
    outside: Object.keys(given),
  };
  const scripts = [
    `(${nativeSide})(${JSON.stringify(settings)});`,
    readFileSync(sources[system].bridge, 'utf8'),
    `(${exportPlugins})(${JSON.stringify(pluginHeaders(system))});`,
    ...cordovaScripts(system),
  ];
  await page.addInitScript({ content: `if (window === top && location.host) {\n${scripts.join('\n')}\n}` });

  // Chromium sends a request again, unseen, when a connection breaks that it has used before. An iPhone does so with no POST, nor
  // does Android where each request has a connection of its own.
  const main = readFileSync('android/app/src/main/java/com/velmora/customerapp/MainActivity.java', 'utf8');
  if (system === 'ios' || main.includes('OwnConnections.use()')) await page.setExtraHTTPHeaders({ connection: 'close' });
}

/** Presses Android's back key: see AppPlugin.handleOnBackPressed. */
export const pressBackKey = (page: Page): Promise<void> =>
  page.evaluate(() => {
    const { tellApp, Capacitor } = window as any;
    if (tellApp('App.backButton', { canGoBack: history.length > 1 })) Capacitor.triggerEvent('backbutton', 'document');
    else history.back();
  });

interface Settings {
  system: System;
  appId: string;
  appName: string;
  /** Whether the phone itself sends what the app asks of the server, in place of the web view. */
  http: boolean;
  /** Calls that are answered by what is around the page. */
  outside: string[];
}

/** Runs in the page before the app. */
function nativeSide({ system, appId, appName, http, outside }: Settings): void {
  const app = window as any;
  const isAndroid = system === 'android';
  const nothing = () => undefined;
  const waits = () => new Promise(nothing);
  const refuse = (message: string, code?: string) => () => {
    throw { message, code };
  };

  /** What the phone answers, plugin by plugin. */
  const answers: Record<string, (options: any) => unknown> = {
    'App.getInfo': () => ({ name: appName, id: appId, build: '1', version: '1.0.0' }),
    'App.exitApp': isAndroid ? () => void setTimeout(() => location.replace('about:blank'), 50) : refuse('not implemented', 'UNIMPLEMENTED'),

    'AppLauncher.openUrl': ({ url }) => ({ completed: show(url) }),

    'Camera.takePhoto': async (size) => {
      const file = await pick();
      return file ? picture(await developed(file, size), 'photo.jpg') : refuse('The process was canceled.', 'OS-PLUG-CAMR-0006')();
    },
    // These come as they lie in the library, whatever size and quality the app asks for.
    'Camera.chooseFromGallery': async () => {
      const file = await pick();
      return file ? { results: [picture(file, file.name)] } : refuse('The process was canceled.', 'OS-PLUG-CAMR-0020')();
    },

    'CapacitorHttp.request': (request) => send(request).catch(noAnswer),

    'Clipboard.write': ({ string }) => navigator.clipboard.writeText(string).catch(nothing),

    'FileTransfer.downloadFile': async ({ url, path }) => {
      const answer: Response = await line(url).catch(refuse('Failed to connect to server.', 'OS-PLUG-FLTR-0008'));
      if (!answer.ok) refuse(`HTTP error: ${answer.status}`, 'OS-PLUG-FLTR-0010')();
      const file = decodeURIComponent(new URL(path).pathname);
      const download = file.slice(file.lastIndexOf('/') + 1);
      Object.assign(document.createElement('a'), { href: URL.createObjectURL(await answer.blob()), download }).click();
      return { path: isAndroid ? path : file };
    },

    'FileViewer.openDocumentFromUrl': ({ url }) => void show(url),
    'FileViewer.previewMediaContentFromUrl': ({ url }) => void show(url),

    'Filesystem.getUri': ({ directory, path }) => ({ uri: `file://${encodeURI(folder(directory) + path)}` }),
    'Filesystem.mkdir': nothing,
    'Filesystem.requestPermissions': () => ({ publicStorage: 'granted' }),

    'Geolocation.checkPermissions': () => permission('prompt'),
    'Geolocation.requestPermissions': () => permission('granted'),
    'Geolocation.getCurrentPosition': () => ({ timestamp: Date.now(), coords: { ...here, accuracy: 5 } }),

    'NativeGeocoder.reverseGeocode': () => ({ addresses: [{ ...here, ...address }] }),
    'NativeGeocoder.forwardGeocode': () => ({ addresses: [{ ...here, ...address }] }),

    'NativeSettings.open': () => ({ status: true }),

    'Network.getStatus': () => ({ connected: navigator.onLine, connectionType: navigator.onLine ? 'wifi' : 'none' }),

    'OneSignalPush.init': () => true,
    'OneSignalPush.requestPermission': () => true,
    'OneSignalPush.getPermissionInternal': () => true,
    'OneSignalPush.getPushSubscriptionId': () => 'push-1',
    'OneSignalPush.getPushSubscriptionToken': () => 'push-1',
    'OneSignalPush.getPushSubscriptionOptedIn': () => true,
    'OneSignalPush.addNotificationClickListener': waits,
    'OneSignalPush.addPermissionObserver': waits,
    'OneSignalPush.addPushSubscriptionObserver': waits,

    // They lie in the browser's own store, where journeys look for them.
    'Preferences.keys': () => ({ keys: Object.keys(localStorage) }),
    'Preferences.get': ({ key }) => ({ value: localStorage[key] ?? null }),
    'Preferences.set': ({ key, value }) => void (localStorage[key] = value),
    'Preferences.remove': ({ key }) => localStorage.removeItem(key),

    'Share.share': () => ({ activityType: '' }),

    'SplashScreen.hide': nothing,

    'StatusBar.setBackgroundColor': nothing,
    'StatusBar.setStyle': nothing,
  };

  const permission = (state: string) => ({ location: state, coarseLocation: state });
  const here = { latitude: 18.5259, longitude: 73.861 };
  const address = { subLocality: 'Kasba Peth', locality: 'Pune', administrativeArea: 'Maharashtra', countryName: 'India', countryCode: 'IN' };

  /** What opens outside the app is another tab here. */
  const show = (url: string) => {
    open(url, '_blank', 'noopener');
    return true;
  };

  /** The camera and the library are the browser's file dialog here. */
  const pick = () =>
    new Promise<File | undefined>((choose) => {
      const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*' });
      input.onchange = () => choose(input.files?.[0]);
      input.oncancel = () => choose(undefined);
      input.click();
    });

  const { OffscreenCanvas } = app;
  if (!isAndroid) {
    // The oldest iPhones that can have the app know none of these.
    const lacking: [owner: object, names: string[]][] = [
      [app, ['CloseWatcher', 'OffscreenCanvas', 'navigation', 'requestIdleCallback']],
      [AbortSignal, ['any', 'timeout']],
      [Array.prototype, ['toReversed', 'toSorted', 'toSpliced', 'with']],
      [CSSStyleSheet.prototype, ['replaceSync']],
      [Navigator.prototype, ['connection', 'permissions', 'userActivation', 'vibrate']],
      [Screen.prototype, ['orientation']],
    ];
    for (const [owner, names] of lacking) for (const name of names) Reflect.deleteProperty(owner, name);
  }

  /** As the camera does it: a JPEG, no larger than asked. */
  const developed = async (file: File, { quality = 100, targetWidth = Infinity, targetHeight = Infinity }) => {
    const image = await createImageBitmap(file);
    const scale = Math.min(1, targetWidth / image.width, targetHeight / image.height);
    const canvas = new OffscreenCanvas(image.width * scale, image.height * scale);
    canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
    return canvas.convertToBlob({ type: 'image/jpeg', quality: quality / 100 });
  };

  const home = isAndroid ? `/data/user/0/${appId}` : '/var/mobile/Containers/Data/Application/5E0F1C3A';

  const picture = (file: Blob, fileName: string) => ({
    type: 0,
    saved: false,
    uri: isAndroid ? `${home}/cache/${fileName}` : `file://${home}/tmp/${encodeURI(fileName)}`,
    webPath: URL.createObjectURL(file),
  });

  const folder = (directory: string) => {
    if (!isAndroid) return `${home}/Documents/`;
    if (directory === 'EXTERNAL') return `/storage/emulated/0/Android/data/${appId}/files/`;
    return directory === 'EXTERNAL_STORAGE' ? '/storage/emulated/0/' : `${home}/files/`;
  };

  const noAnswer = isAndroid ? refuse('unexpected end of stream', 'IOException') : refuse('The network connection was lost.', 'NSURLErrorDomain');

  /** The phone's own way to the server: see HttpRequestHandler. */
  const send = async ({ url, method, headers, data, dataType, responseType }: any) => {
    const sent = new Headers(headers);
    let body = typeof data === 'string' || data === undefined ? data : JSON.stringify(data);
    if (dataType === 'formData') {
      // The browser writes a boundary of its own.
      sent.delete('Content-Type');
      body = new FormData();
      for (const { key, type, value, fileName, contentType } of data) {
        const bytes = () => Uint8Array.from(atob(value), (sign) => sign.charCodeAt(0));
        body.append(key, type === 'string' ? value : new File([bytes()], fileName, { type: contentType }));
      }
    }
    const answer = await line(url, { method, headers: sent, body });
    const text = responseType === 'blob' ? base64(await answer.bytes()) : await answer.text();
    const isJson = answer.headers.get('Content-Type')?.includes('application/json');
    return { status: answer.status, url: answer.url, headers: Object.fromEntries(answer.headers), data: isJson ? read(text) : text };
  };

  const base64 = (bytes: Uint8Array) => btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));

  /** Android takes the quotes off a text and leaves its escapes. An iPhone puts a complaint in the place of what is no JSON. */
  const read = (text: string) => {
    if (isAndroid && /^\s*".*"\s*$/.test(text)) return text.trim().slice(1, -1);
    try {
      return JSON.parse(text);
    } catch {
      return isAndroid ? text : 'The data couldn’t be read because it isn’t in the correct format.';
    }
  };

  const webFetch = fetch;
  /** The bridge has the phone fetch what is only read. Here that comes from where it is, so that journeys can watch and hold it. */
  const line = async (resource: string | URL | Request, options?: RequestInit): Promise<Response> => {
    const url = new URL(resource instanceof Request ? resource.url : resource, location.href);
    return webFetch(url.pathname === '/_capacitor_http_interceptor_' ? url.searchParams.get('u')! : resource, options);
  };
  app.fetch = line;

  /** Ids of the callbacks that wait for an event such as 'App.pause'. */
  const listeners: Record<string, string[]> = {};
  /** Answers whether anybody listens. */
  app.tellApp = (event: string, data?: object) => {
    const ids = listeners[event] ?? [];
    for (const callbackId of ids) app.Capacitor.fromNative({ callbackId, success: true, save: true, data: data && { ...data } });
    return ids.length > 0;
  };

  const answer = async (call: string, options: object, callbackId: string) => {
    const told = app.callPhone(call, options, callbackId);
    if (outside.includes(call)) return told;
    if (answers[call]) return answers[call](options);
    console.error(`phone.ts has no answer to "${call}"`);
    return refuse('not implemented', 'UNIMPLEMENTED')();
  };

  const receive = async (message: any) => {
    const { type, callbackId, pluginId, methodName, options } = message;
    if (type === 'js.error' || pluginId === 'Console') return;
    const event = `${pluginId}.${options?.eventName}`;
    if (methodName === 'addListener') return void (listeners[event] ??= []).push(callbackId);
    if (methodName === 'removeListener') return void (listeners[event] = (listeners[event] ?? []).filter((id) => id !== options.callbackId));
    const isCordova = type === 'cordova';
    const call = isCordova ? `${message.service}.${message.action}` : `${pluginId}.${methodName}`;
    const reply = await answer(call, isCordova ? message.actionArgs : options, callbackId).then(
      (data) => ({ success: true, data, error: undefined }),
      (error) => ({ success: false, data: undefined, error: { message: error.message, code: error.code } }),
    );
    // No phone answers at once.
    await new Promise((done) => setTimeout(done, 5));
    if (isCordova) app.cordova.callbackFromNative(callbackId, reply.success, reply.success ? 1 : 9, [reply.error?.message ?? reply.data], true);
    else app.Capacitor.fromNative({ callbackId, pluginId, methodName, ...reply });
  };

  for (const change of ['online', 'offline']) addEventListener(change, () => app.tellApp('Network.networkStatusChange', answers['Network.getStatus']({})));

  // Ionic tells the systems apart by this.
  const userAgent = isAndroid ? 'Mozilla/5.0 (Linux; Android 16; wv)' : 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_6 like Mac OS X)';
  Object.defineProperty(navigator, 'userAgent', { value: userAgent });

  // What the system puts into the page ahead of the bridge. App and server have one address here: they differ by name alone.
  app.Capacitor = { DEBUG: false, isLoggingEnabled: false, Plugins: {} };
  app.WEBVIEW_SERVER_URL = `${location.origin}/phone`;
  if (isAndroid) {
    app.androidBridge = { postMessage: (text: string) => void receive(JSON.parse(text)) };
    app.CapacitorHttpAndroidInterface = { isEnabled: () => http };
  } else {
    const bridge = { postMessage: (message: object) => void receive(structuredClone(message)) };
    Object.defineProperty(app, 'webkit', { value: { messageHandlers: { bridge } } });
    app.CapacitorNativeConfig = { cookiesEnabled: false, httpEnabled: http };
  }
}

/** Answers that reach beyond the page. */
function outside(page: Page): Record<string, Native> {
  let window: Page | undefined;
  const turn = async (isWide: boolean) => {
    const { width, height } = page.viewportSize()!;
    if (width > height !== isWide) await page.setViewportSize({ width: height, height: width });
  };
  return {
    // The plugin's window over the app is another tab here, a 'popup' of the page.
    'InAppBrowser.open': async ([url]: string[], later) => {
      const [opened] = await Promise.all([page.waitForEvent('popup'), page.evaluate((url: string) => void open(url, '_blank', 'noopener'), url)]);
      window = opened;
      later({ type: 'loadstart', url });
      opened.on('framenavigated', (frame: any) => frame === opened.mainFrame() && later({ type: 'loadstart', url: frame.url() }));
      opened.on('load', () => later({ type: 'loadstop', url: opened.url() }));
      opened.on('close', () => later({ type: 'exit' }));
      return '';
    },
    // What fails there is never answered.
    'InAppBrowser.injectScriptCode': ([code]: string[]) =>
      window!.evaluate((code: string) => JSON.parse(JSON.stringify([(0, eval)(code)])), code).catch(() => new Promise(() => undefined)),
    'InAppBrowser.show': () => window?.bringToFront(),
    'InAppBrowser.close': () => window?.close(),

    'ScreenOrientation.lock': ({ orientation }) => turn(orientation.startsWith('landscape')),
    'ScreenOrientation.unlock': () => turn(false),
  };
}

const answerLater = ({ callbackId, answer }: { callbackId: string; answer: unknown }) =>
  (window as any).cordova.callbackFromNative(callbackId, true, 1, [answer], true);

/** Where Capacitor has its bridge and its own plugins, and how native sources declare a plugin and its methods. */
const sources = {
  android: {
    bridge: 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
    own: '@capacitor/android/capacitor/src/main/java/com/getcapacitor/plugin',
    plugin: /@CapacitorPlugin(?:\(\s*name = "|[^]+?class )(\w+)/,
    method: /@PluginMethod(?:\(.*RETURN_(?<type>\w+)\))?(?:\s+@.*)*[\w\s]+ (?<name>\w+)\(/g,
  },
  ios: {
    bridge: 'node_modules/@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js',
    own: '@capacitor/ios/Capacitor/Capacitor/Plugins',
    plugin: /jsName = "(\w+)"/,
    method: /(?:name: "|#selector\()(?<name>\w+)"?\)?, returnType: CAPPluginReturn(?<type>\w+)/g,
  },
};

interface Header {
  name: string;
  methods: { name: string; rtype?: string }[];
}

const inherited = [
  { name: 'addListener' },
  { name: 'removeListener' },
  { name: 'removeAllListeners', rtype: 'promise' },
  { name: 'checkPermissions', rtype: 'promise' },
  { name: 'requestPermissions', rtype: 'promise' },
];

const packages = (): string[] => Object.keys(JSON.parse(readFileSync('package.json', 'utf8')).dependencies);

/** What the installed plugins offer on this system. */
function pluginHeaders(system: System): Header[] {
  const { own, plugin, method } = sources[system];
  const folders = [own, ...packages().map((name) => `${name}/${system}`)];
  return globSync(folders.map((folder) => `node_modules/${folder}/**/*.{java,kt,swift}`)).flatMap((file) => {
    const source = readFileSync(file, 'utf8');
    const name = plugin.exec(source)?.[1];
    const methods = Array.from(source.matchAll(method), ({ groups }) => ({ name: groups!.name, rtype: groups!.type?.toLowerCase() ?? 'promise' }));
    return name ? { name, methods: [...inherited, ...methods] } : [];
  });
}

/** Runs in the page behind the bridge, in place of JSExport. */
function exportPlugins(headers: Header[]): void {
  const { Capacitor } = window as any;
  Capacitor.PluginHeaders = headers;
  for (const { name, methods } of headers) {
    const plugin: Record<string, unknown> = (Capacitor.Plugins[name] = {});
    for (const { name: method, rtype } of methods) {
      plugin[method] = (options: object, callback: () => void) =>
        rtype === 'promise' ? Capacitor.nativePromise(name, method, options) : Capacitor.nativeCallback(name, method, options, callback);
    }
    plugin.addListener = (event: string, callback: () => void) => Capacitor.addListener(name, event, callback);
  }
}

/** Cordova and the plugins for it, put together as `cap copy` does. */
function cordovaScripts(system: System): string[] {
  const scripts = [readFileSync('node_modules/@capacitor/core/cordova.js', 'utf8')];
  const list: object[] = [];
  for (const name of packages().filter((name) => existsSync(`node_modules/${name}/plugin.xml`))) {
    const xml = readFileSync(`node_modules/${name}/plugin.xml`, 'utf8');
    const ours = xml.replace(/<platform name="(\w+)"[^]+?<\/platform>/g, (part, platform) => (platform === system ? part : ''));
    for (const [, file, module, target] of ours.matchAll(/<js-module src="(.+?)" name="(.+?)">\s*<clobbers target="(.+?)"/g)) {
      const id = `${name}.${module}`;
      list.push({ id, clobbers: [target] });
      scripts.push(`cordova.define('${id}', (require, exports, module) => {\n${readFileSync(`node_modules/${name}/${file}`, 'utf8')}\n});`);
    }
  }
  return [...scripts, `cordova.define('cordova/plugin_list', (require, exports, module) => void (module.exports = ${JSON.stringify(list)}));`];
}
