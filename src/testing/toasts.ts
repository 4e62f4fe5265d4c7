import { TestBed } from '@angular/core/testing';
import { Overlays } from '../app/core/overlays/overlays.service';

/** Hides the toasts from now on. The returned function lists their texts, or the keys of those. */
export function watchToasts(): () => string[] {
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  return () => toast.mock.calls.map(([text]) => text);
}
