/*
 * Guards the order of two attributes in the picture's template.
 */
import { show } from '../../testing/show';
import { PictureComponent } from './picture.component';

it('is lazy before it has an address, or Safari would load it at once', async () => {
  let loading: string | undefined;
  // Replaces the setter before rendering, to catch what `loading` is at the moment when `src` is
  // set.
  vi.spyOn(HTMLImageElement.prototype, 'src', 'set').mockImplementation(function (this: HTMLImageElement) {
    loading = this.loading;
  });
  await show(PictureComponent, { path: 'city-DPS', alt: '', width: 160, height: 110 });
  expect(loading).toBe('lazy');
});
