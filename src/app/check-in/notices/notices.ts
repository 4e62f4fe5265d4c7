/*
 * Holds the content of the notices as data for one shared page. `noticesOf` builds all three for a
 * flow, though only the title of the terms depends on it. Because the result is a `Record` over
 * `NoticeName`, a name added there without content here doesn't compile.
 */
import type { CheckinFlow } from '../checkin-flow';
import type { NoticeName } from './notice-paths';

/** A page to read before check-in. Each text is a key, or shown unchanged. */
export interface Notice {
  title: string;
  picture?: string;
  sections: {
    heading?: string;
    /** The numbering of the texts. Without it, they are paragraphs. */
    counter?: 'decimal' | 'lower-alpha';
    texts: string[];
  }[];
  button: string;
}

/**
 * Counts from 1, as the text keys do: `upTo(4)` gives 1, 2, 3, 4 and so `option1` to `option4`.
 * The count has to match the number of texts.
 */
const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

export function noticesOf({ notices }: CheckinFlow): Record<NoticeName, Notice> {
  return {
    dangerousGoods: {
      title: 'page.checkin.dangerousgoods.title',
      picture: 'public/assets/imgs/check-in/img-dangerous-goods.svg',
      sections: [{ texts: ['page.checkin.dangerousgoods.label1', 'page.checkin.dangerousgoods.label2'] }],
      button: 'page.checkin.dangerousgoods.button',
    },
    security: {
      title: 'page.checkin.securityinfo.title',
      sections: [{ counter: 'decimal', texts: upTo(4).map((n) => `page.checkin.securityinfo.option${n}`) }],
      button: 'page.checkin.securityinfo.button',
    },
    terms: {
      title: notices.termsTitle,
      sections: [
        {
          heading: 'Web Check In',
          counter: 'lower-alpha',
          texts: upTo(5).map((n) => `page.checkin.termandcondition.webcheckin.option${n}`),
        },
        {
          heading: 'Check In Counter',
          counter: 'lower-alpha',
          texts: upTo(5).map((n) => `page.checkin.termandcondition.countercheckin.option${n}`),
        },
      ],
      button: 'page.checkin.termandcondition.button',
    },
  };
}
