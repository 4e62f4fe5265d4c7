import type { AnalyticsReport } from 'contract/analytics';

type WithoutVisit<Report> = Report extends unknown ? Omit<Report, 'visit'> : never;
export type WebReport = WithoutVisit<AnalyticsReport>;

/** Identifies this page load. It isn't stored, so that visits can't be linked to each other. */
const visit = crypto.getRandomValues(new Uint32Array(3)).join('-');

/**
 * Sends a report from a browser, which has no plugin. Uses `fetch`, not `HttpClient`: the interceptors would
 * add the session's token, and tell the traveller of failures.
 */
export async function report(address: string, content: WebReport): Promise<void> {
  const { ok, status } = await fetch(address, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ visit, ...content } satisfies AnalyticsReport),
    // A payment's last event is sent while the page leaves for the bank's.
    keepalive: true,
  });
  if (!ok) throw new Error(`The analytics answered ${status}`);
}
