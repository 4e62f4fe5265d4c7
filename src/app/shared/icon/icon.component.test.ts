/*
 * Checks that a registered icon ends up as SVG in the element; detectChanges must come first,
 * since an effect writes the drawing.
 */
import { TestBed } from '@angular/core/testing';
import homeOutline from 'ionicons/svg/home-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from './icon.component';

it('draws an icon by its name', () => {
  addIcons({ homeOutline });
  const icon = TestBed.createComponent(IconComponent);
  icon.componentRef.setInput('name', 'home-outline');
  icon.detectChanges();
  expect((icon.nativeElement as HTMLElement).querySelector('svg path')).not.toBeNull();
});
