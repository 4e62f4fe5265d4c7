// Runs scripts/NAME.ts with the Node.js that belongs to the project, and first installs what is missing.
// Plain JavaScript without packages: on a fresh machine nothing but an older Node.js may be there.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const [name, ...options] = process.argv.slice(2);
const node = process.platform === 'win32' ? 'node_modules/node/bin/node.exe' : 'node_modules/node/bin/node';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));
if (!isInstalled()) install();

const child = spawn(node, [`scripts/${name}.ts`, ...options], { stdio: 'inherit' });
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => child.kill(signal));
child.on('exit', (code) => process.exit(code ?? 1));

// Ends the child if npm was killed, which leaves this script running, and the port taken.
const parent = process.ppid;
setInterval(() => process.ppid === parent || child.kill(), 1_000).unref();

/** Whether node_modules holds the versions of the lock file; packages of other platforms don't count. */
function isInstalled() {
  if (!existsSync(node) || !existsSync('node_modules/.package-lock.json')) return false;
  const present = packages('node_modules/.package-lock.json');
  return Object.entries(packages('package-lock.json')).every(
    ([path, { version, optional, devOptional }]) =>
      !path || optional || devOptional || present[path]?.version === version,
  );
}

function packages(lockFile) {
  return JSON.parse(readFileSync(lockFile, 'utf8')).packages;
}

function install() {
  console.log('Installing packages ...');
  // Hides warnings that some packages need a newer Node.js, which is installed with them.
  const command = 'npm install --no-save --no-audit --no-fund --loglevel=error';
  const { status } = spawnSync(command, { stdio: 'inherit', shell: true });
  if (status !== 0) process.exit(status ?? 1);
  if (existsSync(node)) return;
  console.error('npm left out the Node.js of the project. Does its setting "ignore-scripts" forbid it?');
  process.exit(1);
}
