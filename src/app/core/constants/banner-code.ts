/** The names under which the airline keeps the banners of the home pages. */
export const BannerCode = { BANNER_MEMBER: 'PWA_MEMBER', BANNER_B2C: 'PWA_B2C' } as const;
export type BannerCode = (typeof BannerCode)[keyof typeof BannerCode];
