/** The port of the local airline and the app. 0 lets the system choose a free one. */
export const port = Number(process.env['PORT'] || 4300);

/** Handles the `error` event of a server that listens on `port`. If that is taken, says so and exits. */
export function refuseTakenPort(error: NodeJS.ErrnoException): never {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is taken. Choose another, for example: PORT=${port + 1} npm start`);
  process.exit(1);
}
