/** A destination's article on the airline's site: "Labuan Bajo" lies at "labuan-bajo-(lbj)/". */
export function articleOf(site: string, code: string, displayName: string): string {
  const page = `${displayName.replace(/\s+/g, '-')}-(${code})`.toLowerCase();
  return `${site}/${page}/?utm_source=Valetrip&utm_medium=CTA&utm_campaign=SkyvalePedia`;
}
