// Serves the app and the local airline from one port, after building what has changed.
import { createServer } from 'node:net';
import { buildWhenStale } from './fresh-build.ts';

// Known at once, rather than after a minute of building.
await refuseTakenPort(Number(process.env['PORT'] || 4300));
await buildWhenStale();
await import('../backend/main.ts');

async function refuseTakenPort(port: number): Promise<void> {
  const probe = createServer();
  await new Promise<void>((resolve) => {
    probe.once('error', (error: NodeJS.ErrnoException) => {
      if (error.code !== 'EADDRINUSE') throw error;
      console.error(`Port ${port} is taken. Choose another, for example: PORT=${port + 1} npm start`);
      process.exit(1);
    });
    probe.listen(port, () => probe.close(() => resolve()));
  });
}
