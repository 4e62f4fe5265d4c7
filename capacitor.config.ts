import type { CapacitorConfig } from '@capacitor/cli';

/** The phone builds: the web build in a native container. See scripts/phone.ts. */
const config: CapacitorConfig = {
  appId: 'com.skyvale.navira',
  appName: 'Navira',
  webDir: 'dist/app',
  plugins: {
    // The app itself takes it away, once there is something to see.
    SplashScreen: { launchAutoHide: false, backgroundColor: '#008c3c' },
    // Writes the room around cameras and system bars into the page.
    SystemBars: { insetsHandling: 'css' },
  },
};

export default config;
