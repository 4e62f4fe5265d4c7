import { white } from './paint.ts';
import { cut, line } from './pen.ts';

const corner = 26;

/** An aircraft's windows in a row, and what is seen through them; each is 88 wide and 156 high. */
export function windows(at: readonly number[], y: number, size: number, ...view: string[]): string {
  const [width, height] = [88 * size, 156 * size];
  const pane = (x: number) =>
    `M${x - width / 2} ${y - height / 2 + corner}q0 ${-corner} ${corner} ${-corner}h${width - 2 * corner}` +
    `q${corner} 0 ${corner} ${corner}v${height - 2 * corner}q0 ${corner} ${-corner} ${corner}` +
    `h${2 * corner - width}q${-corner} 0 ${-corner} ${-corner}z`;
  const panes = at.map(pane).join('');
  return cut('windows', panes, ...view) + line(white, 10, panes);
}
