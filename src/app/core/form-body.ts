import { HttpHeaders } from '@angular/common/http';

/**
 * Body and options of a request that is posted as a form: `http.post(path, ...asForm(fields))`.
 * Base64 holds "+" and "/", which only full encoding carries safely.
 */
export function asForm(fields: Record<string, string | boolean>): [string, { headers: HttpHeaders }] {
  const body = Object.entries(fields)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');
  return [body, { headers: new HttpHeaders({ 'Content-Type': 'application/x-www-form-urlencoded' }) }];
}
