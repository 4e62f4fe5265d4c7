import { TestBed } from '@angular/core/testing';
import { Overlays } from '../app/core/overlays/overlays.service';

/** Keeps the toasts off the screen from now on, and tells what they have said: texts, or their keys. */
export function watchToasts(): () => string[] {
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  return () => toast.mock.calls.map(([text]) => text);
}
