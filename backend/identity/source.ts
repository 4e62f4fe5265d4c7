import type { AppConfig } from '../../config/schema.ts';

/** Whether a request names a channel of this airline: its web app or its phone app. */
export function isSource({ source, sourceMobile }: AppConfig, name: string): boolean {
  return name === source || name === sourceMobile;
}
