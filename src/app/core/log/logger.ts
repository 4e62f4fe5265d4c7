import { redact } from './redact';

export const LogLevel = { Off: 0, Error: 1, Warning: 2, Info: 3, Debug: 4 } as const;
export type LogLevel = (typeof LogLevel)[keyof typeof LogLevel];

export type LogOutput = (source: string, level: LogLevel, ...message: unknown[]) => void;

const calm = ' #65b32e; color:#fcefef';
/** The background of a tag, and the colour of its text. */
const colors: Record<LogLevel, string> = {
  [LogLevel.Off]: '',
  [LogLevel.Error]: 'red;color:#fcefef',
  [LogLevel.Warning]: '#ffee32;color:#2d2a32',
  [LogLevel.Info]: calm,
  [LogLevel.Debug]: calm,
};

/**
 * Writes tagged lines to the developer console. Create one for each file, named after what the file contains.
 * Records and failures may be logged whole, since `redact` hides their private fields. In a sentence it can't
 * recognise a name or a code, so log these in a record beside it.
 */
export class Logger {
  /** The threshold of all loggers: a message passes when its level is at most this. */
  static level: LogLevel = LogLevel.Debug;
  /** Called with every message that passes, after the console. */
  static readonly outputs: LogOutput[] = [];

  constructor(private readonly source = '') {}

  static enableProductionMode(): void {
    Logger.level = LogLevel.Warning;
  }

  debug(...message: unknown[]): void {
    this.#log('log', LogLevel.Debug, message);
  }

  info(...message: unknown[]): void {
    this.#log('info', LogLevel.Info, message);
  }

  warn(...message: unknown[]): void {
    this.#log('warn', LogLevel.Warning, message);
  }

  error(...message: unknown[]): void {
    this.#log('error', LogLevel.Error, message);
  }

  #log(channel: 'log' | 'info' | 'warn' | 'error', level: LogLevel, message: unknown[]): void {
    if (level > Logger.level) return;
    const tag = this.source ? [`%c[${this.source}]`, `font-weight: bolder; background:${colors[level]}`] : [];
    const safe = message.map(redact);
    console[channel](...tag, ...safe);
    for (const output of Logger.outputs) output(this.source, level, ...safe);
  }
}
