/*
 * Serves the banners of one of two audiences, chosen by the code in the query. Campaigns are
 * written in days relative to the moment the controller is made, and bannerOf() turns them into
 * dates, picture addresses and full links on each request. Past, future and switched-off campaigns
 * are sent along too, so the choice of what to show is left to the caller.
 */
import { Hono } from 'hono';
import { type BannerAnswer, bannerQuerySchema, type ContentBanner } from '../../contract/content.ts';
import { picture } from '../frame/addresses.ts';
import { day } from '../frame/clock.ts';
import { instantText } from '../frame/days.ts';
import { query } from '../frame/validate.ts';
import type { World } from '../world.ts';

interface Campaign {
  /** The name of its picture. */
  poster: string;
  name: string;
  /** A path of the airline's site. */
  page?: string;
  /** Its first and its last day, counted from the airline's first. A draft has none. */
  days: [from?: number, to?: number];
  isSwitchedOff?: true;
}

/**
 * Runs from 7 days before the opening to 60 days after it. Both audiences get it, and `Next
 * season` is a copy that starts on day 60, where this one ends.
 */
const islands: Campaign = {
  poster: 'islands',
  name: 'The islands are calling',
  page: '/islands',
  days: [-7, 60],
};
/**
 * Has no last day: the missing number becomes an undefined dateEnd, which JSON leaves out.
 */
const family: Campaign = { poster: 'family', name: 'Bring the whole family', page: '/kinfolk', days: [-30] };
const checkIn: Campaign = { poster: 'clouds', name: 'Check in from your sofa', days: [-90] };
const draft: Campaign = { poster: 'islands', name: 'A draft', days: [], isSwitchedOff: true };

const campaigns: Record<'PWA_MEMBER' | 'PWA_B2C', Campaign[]> = {
  PWA_MEMBER: [
    { poster: 'miles', name: 'Your miles go further', page: '/trailmiles', days: [-14, 45] },
    { ...family, name: 'Last school holidays', days: [-120, -60] },
    islands,
    draft,
    checkIn,
  ],
  PWA_B2C: [islands, { ...islands, name: 'Next season', days: [60, 120] }, family, draft, checkIn],
};

export default function contentController({ clock, config }: World): Hono {
  const content = new Hono().basePath('/api/ContentManagement');
  // Read once, so the dates of a campaign stay put from one request to the next.
  const opening = clock.now().getTime();
  // Tests for undefined and not for a falsy value, because day 0 is the opening itself.
  const instantOf = (days?: number) => (days === undefined ? undefined : instantText(opening + days * day));

  content.get('/GetBannerByCode', query(bannerQuerySchema), (context) => {
    const data = campaigns[context.req.valid('query').code].map(bannerOf);
    return context.json({ statusCode: 1, data } satisfies BannerAnswer);
  });

  // A campaign without a page gets no link, since `page &&` then yields undefined before the
  // site's address is joined to it.
  function bannerOf({ poster, name, page, days: [from, to], isSwitchedOff }: Campaign): ContentBanner {
    return {
      name,
      path: picture(`poster-${poster}`),
      linkUrl: page && config.webPages.airline + page,
      isActive: !isSwitchedOff,
      dateStart: instantOf(from),
      dateEnd: instantOf(to),
    };
  }

  return content;
}
