// What the airline's editors put on the app's home pages.
import { z } from 'zod';

/** GET /api/ContentManagement/GetBannerByCode */
export const bannerQuerySchema = z.strictObject({ code: z.enum(['PWA_MEMBER', 'PWA_B2C']) });

export interface ContentBanner {
  name: string;
  /** The address of its picture. */
  path: string;
  linkUrl?: string | null;
  isActive: boolean;
  /** ISO 8601. The list holds banners of other days too: the app picks those of today. */
  dateStart?: string | null;
  dateEnd?: string | null;
}

export interface BannerAnswer {
  /** Anything but 1 is a failure. */
  statusCode: number;
  data: ContentBanner[];
}
