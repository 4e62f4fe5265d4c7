import { inject } from '@angular/core';
import { Router } from '@angular/router';

/** Redirects a page without its hand-over, as after a reload: to the itinerary, if the address has a code. */
export function itineraryOr(otherwise: string): () => string {
  return () => {
    const query = inject(Router).currentNavigation()?.extractedUrl.queryParamMap;
    const code = query?.get('pnr') ?? query?.get('bc');
    return code ? `/public-itinerary?pnr=${encodeURIComponent(code)}` : otherwise;
  };
}
