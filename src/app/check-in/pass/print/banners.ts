import type { AppConfig } from '../../../../../config/schema';

export interface PartnerBanner {
  img: string;
  url: string;
}

/** Returns the partner's banner for a pass. Some airports have their own. */
export function getBannerMeta(departureStation: string, pages: AppConfig['webPages']): PartnerBanner {
  const bannerRules = [
    { departures: ['BKS'], url: pages.passPartnerBengkulu, img: '/pictures/pass-partner-bks.svg' },
  ];
  const rule = bannerRules.find(({ departures }) => departures.includes(departureStation.toUpperCase()));
  return rule ?? { url: pages.passPartner, img: '/pictures/pass-partner.svg' };
}
