import type { Language } from '../../../core/texts/i18n.service';

/* Where the search leads on the airline's web site. */

/** The site has two such pages, whose addresses differ in their last number. */
export function travelRegulationsOf(site: string, language: Language, page: 19 | 99 = 19): string {
  return `${site}/${language === 'id-ID' ? 'skyvale-terkait-covid' : 'en/skyvale-flight-regarding-covid'}-${page}`;
}

/** "Labuan Bajo" lies at "labuan-bajo-(lbj)/". */
export function articleOf(site: string, code: string, displayName: string): string {
  const page = `${displayName.replace(/\s+/g, '-')}-(${code})`.toLowerCase();
  return `${site}/${page}/?utm_source=Valetrip&utm_medium=CTA&utm_campaign=SkyvalePedia`;
}
