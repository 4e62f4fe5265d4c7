type Handler = (event: unknown) => void;

/**
 * Runs the app under test on a phone with all plugins. They record their calls, and return `answers`:
 *
 *     const phone = usePhone();
 *     it('...', () => { phone().answers['Device.getInfo'] = { osVersion: '17.2' }; ... });
 */
export function usePhone(): () => FakePhone {
  let phone: FakePhone;
  const container = globalThis as { Capacitor?: unknown };

  beforeEach(() => {
    phone = new FakePhone();
    container.Capacitor = phone;
  });
  afterEach(() => {
    delete container.Capacitor;
  });
  return () => phone;
}

/** The bridge as the native container puts it into the page. */
export class FakePhone {
  system: 'android' | 'ios' = 'android';
  /** The results of the plugins, by "Plugin.method". A function is called anew each time. */
  readonly answers: Record<string, unknown> = { 'AppLauncher.openUrl': { completed: true } };
  /** Every call, as "Plugin.method", with its options. */
  readonly calls: [string, unknown][] = [];
  readonly #handlers: Record<string, Handler | undefined> = {};

  readonly Plugins = new Proxy<Record<string, unknown>>({}, { get: (_, name) => this.#plugin(String(name)) });

  isNativePlatform(): boolean {
    return true;
  }

  /** Ionic checks for some plugins, and works without them. */
  isPluginAvailable(): boolean {
    return false;
  }

  getPlatform(): string {
    return this.system;
  }

  /** Something happens on the phone: `tell('App.backButton')`. */
  tell(event: string, detail?: unknown): void {
    this.#handlers[event]?.(detail);
  }

  /** The options of the calls to one method. */
  callsOf(method: string): unknown[] {
    return this.calls.filter(([name]) => name === method).map(([, options]) => options);
  }

  #plugin(name: string): unknown {
    const method = (method: string) => async (options: unknown, handler?: Handler) => {
      if (method === 'addListener') {
        const event = `${name}.${String(options)}`;
        this.#handlers[event] = handler;
        return {
          remove: async () => {
            if (this.#handlers[event] === handler) this.#handlers[event] = undefined;
          },
        };
      }
      this.calls.push([`${name}.${method}`, options]);
      const answer = this.answers[`${name}.${method}`];
      return typeof answer === 'function' ? (answer as () => unknown)() : answer;
    };
    return new Proxy({}, { get: (_, name) => method(String(name)) });
  }
}
