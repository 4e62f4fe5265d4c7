import { Hono } from 'hono';
import { type AnalyticsReport, analyticsReportSchema } from '../../contract/analytics.ts';
import { json } from '../frame/validate.ts';
import { done } from './shared/done.ts';
import { refuseTokens } from './shared/stranger.ts';

/** Enough to check what a journey has reported, and a limit for an airline that runs for days. */
const keptReports = 200;

/** Collects browsers' reports. Only the local airline also returns them, so that they can be checked. */
export default function analyticsController(): Hono {
  let reports: AnalyticsReport[] = [];
  const analytics = new Hono().basePath('/outside/analytics').use(refuseTokens);

  analytics.post('/', json(analyticsReportSchema), (context) => {
    reports = [...reports, context.req.valid('json')].slice(-keptReports);
    return context.json(done);
  });
  analytics.get('/', (context) => context.json(reports));

  return analytics;
}
