/** Where the local airline and the app are served. 0 lets the system choose a free port. */
export const port = Number(process.env['PORT'] || 4300);

/** For the `error` event of a server that was to listen there. */
export function refuseTakenPort(error: NodeJS.ErrnoException): never {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is taken. Choose another, for example: PORT=${port + 1} npm start`);
  process.exit(1);
}
