import type { Routes } from '@angular/router';

/** The pages that a feature brings to the app, by where they stand. */
export interface FeatureRoutes {
  /** Inside the members' tab shell: "book" answers the address "/members/book". */
  members?: Routes;
  /** Inside the public tab shell, below "/public". */
  public?: Routes;
  /** Outside both shells, without tabs. */
  outside?: Routes;
}
