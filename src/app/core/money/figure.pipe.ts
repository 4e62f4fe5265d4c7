import { Pipe, type PipeTransform } from '@angular/core';

/** Made when they are needed: a phone takes a tenth of a second for the first, which a page without figures saves. */
const formats: Record<string, Intl.NumberFormat> = {};

/**
 * "1,234,567" or "37.375", with three decimals at most. English everywhere but in the few texts that write their
 * figures as the traveller's language does.
 */
export function showFigure(figure: number | null | undefined, language = 'en-US'): string {
  if (figure == null) return '';
  return (formats[language] ??= new Intl.NumberFormat(language)).format(figure);
}

/** For every number on a page: Angular's own pipes would put 16 kB into the first load, wherever they are used. */
@Pipe({ name: 'figure' })
export class FigurePipe implements PipeTransform {
  readonly transform = showFigure;
}
