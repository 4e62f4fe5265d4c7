import type { Language } from '../../../core/texts/i18n.service';

/* Where the search leads on the airline's web site. */

export function travelRegulationsOf(site: string, language: Language): string {
  return `${site}/${language === 'id-ID' ? 'skyvale-terkait-covid-19' : 'en/skyvale-flight-regarding-covid-19'}`;
}

/** "Labuan Bajo" lies at "labuan-bajo-(lbj)/". */
export function articleOf(site: string, code: string, displayName: string): string {
  const page = `${displayName.replace(/\s+/g, '-')}-(${code})`.toLowerCase();
  return `${site}/${page}/?utm_source=Valetrip&utm_medium=CTA&utm_campaign=SkyvalePedia`;
}
