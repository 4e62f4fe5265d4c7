import type { CapacitorConfig } from '@capacitor/cli';
import about from './package.json' with { type: 'json' };

/** The oldest version of a browser that the build is made for. */
export function oldest(browser: 'chrome' | 'ios_saf'): number {
  return Number(about.browserslist.find((line) => line.startsWith(browser))?.split('>=')[1]);
}

/** The phone builds: the web build in a native container. See scripts/phone.ts. */
const config: CapacitorConfig = {
  appId: 'com.skyvale.navira',
  appName: 'Navira',
  webDir: 'dist/app',
  android: { minWebViewVersion: oldest('chrome') },
  // Android updates its web view apart from the system, and an old one gets this page. An iPhone would only show it for
  // a page that didn't load: where its web view is too old, the system is, and doesn't install the app.
  server: process.argv.includes('ios') ? {} : { errorPath: 'old-web-view.html' },
  plugins: {
    // The app itself takes it away, once there is something to see.
    SplashScreen: { launchAutoHide: false, backgroundColor: '#008c3c' },
    // Writes the room around cameras and system bars into the page.
    SystemBars: { insetsHandling: 'css' },
  },
};

export default config;
