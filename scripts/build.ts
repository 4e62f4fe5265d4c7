// Builds the app for the back end that NAVIRA_CONFIG describes, else for the local airline.
import './configure.ts';
import { pack } from './pack.ts';
import { run } from './shell.ts';

if (!(await run('ng build'))) process.exit(1);
await pack();
