import { type ChildProcess, type StdioOptions, spawn } from 'node:child_process';
import { once } from 'node:events';
import { delimiter, resolve } from 'node:path';

/** Starts a command line that may name the tools of the project's packages, as npm's scripts do. */
export function start(
  command: string,
  stdio: StdioOptions = 'inherit',
  env: NodeJS.ProcessEnv = {},
): ChildProcess {
  const PATH = [resolve('node_modules/.bin'), process.env['PATH']].join(delimiter);
  return spawn(command, { shell: true, stdio, env: { ...process.env, PATH, ...env } });
}

/** Runs a command line to its end, and resolves to whether it succeeded. */
export async function run(command: string, stdio?: StdioOptions): Promise<boolean> {
  const [code] = (await once(start(command, stdio), 'exit')) as [number | null];
  return code === 0;
}
