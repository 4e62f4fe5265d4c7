import { defineConfig } from 'vitest/config';

// What Node runs. The app's own tests need a browser's window and run with `ng test`.
export default defineConfig({
  test: { include: ['{contract,config,backend,scripts}/**/*.test.ts'] },
});
