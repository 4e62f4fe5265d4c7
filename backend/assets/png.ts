import { readFileSync } from 'node:fs';
import { initWasm, Resvg } from '@resvg/resvg-wasm';
import { typeface } from './parts/lettering.ts';

const bytesOf = (module: string) => new Uint8Array(readFileSync(new URL(import.meta.resolve(module))));

let ready: Promise<void> | undefined;

/** Renders a drawing as a PNG of this width. The renderer supports only one weight of a variable font. */
export async function png(drawing: string, width: number): Promise<Uint8Array<ArrayBuffer>> {
  await (ready ??= initWasm(bytesOf('@resvg/resvg-wasm/index_bg.wasm')));
  const font = { fontBuffers: [bytesOf(typeface)], defaultFontFamily: 'Plus Jakarta Sans Variable' };
  const renderer = new Resvg(drawing, { fitTo: { mode: 'width', value: width }, font });
  const image = renderer.render();
  try {
    return new Uint8Array(image.asPng());
  } finally {
    image.free();
    renderer.free();
  }
}
