import { defineConfig, mergeConfig } from 'vitest/config';
import './scripts/configure.ts';
import everyTest from './src/testing/vitest.config.ts';

// What Node runs. The app's own tests need a browser's window and run with `ng test`.
export default mergeConfig(
  everyTest,
  defineConfig({ test: { include: ['{contract,config,backend,scripts}/**/*.test.ts'] } }),
);
