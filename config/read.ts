/*
 * Reads the settings from a JSON file and checks them against a schema, throwing one error that
 * lists the faults found.
 */
import { readFileSync } from 'node:fs';
import { type AppConfig, appConfigSchema } from './schema.ts';

/** The file that NAVIRA_CONFIG names, else the one for the local airline. */
export const configFile = process.env['NAVIRA_CONFIG'] || 'config/local.json';

export function readConfig(file = configFile, schema = appConfigSchema): AppConfig {
  const checked = schema.safeParse(JSON.parse(readFileSync(file, 'utf8')));
  if (checked.success) return checked.data;
  // The path of an unknown key's issue leads only to the object around it, so the names come from
  // `keys`.
  const faults = checked.error.issues.map((issue) =>
    issue.code === 'unrecognized_keys'
      ? `unknown key: ${issue.keys.join(', ')}`
      : `${issue.path.join('.')}: ${issue.message}`,
  );
  throw new Error(`${file} can't configure the app:\n  ${faults.join('\n  ')}`);
}
