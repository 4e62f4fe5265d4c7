import type { AnalyticsReport } from 'contract/analytics';

type WithoutVisit<Report> = Report extends unknown ? Omit<Report, 'visit'> : never;
export type WebReport = WithoutVisit<AnalyticsReport>;

/** Nothing is stored in the browser to know it again. */
const visit = crypto.getRandomValues(new Uint32Array(3)).join('-');

/**
 * The analytics of browsers, which have no plugin. Reports go past the request chain: they must not carry the
 * session's token, nor trouble the traveller when they fail.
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
