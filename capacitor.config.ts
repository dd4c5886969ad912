import type { CapacitorConfig } from '@capacitor/cli';

const config: CapacitorConfig = {
  appId: 'com.velmora.customerapp',
  appName: 'Velmora',
  webDir: 'dist',
  plugins: {
    // The phone itself makes the server calls, so that no server has to know the app's own address.
    CapacitorHttp: { enabled: true },
    SplashScreen: { launchAutoHide: false, backgroundColor: '#ffffff' },
    SystemBars: { style: 'DARK' },
    StatusBar: { backgroundColor: '#003049', style: 'DARK', overlaysWebView: false },
  },
};

export default config;
