/*
 * Holds the fixed content of the sports community: its membership, sports, events and feed posts.
 * All of it is built once, when the module loads, including the picture addresses that `picture`
 * makes from short names. The longer texts carry HTML. Some figures are repeated in prose and have
 * to change together: `grace_period` is also the "7 days" of the terms, and `period` is their
 * twelve months.
 */
import type {
  SportEvent,
  SportFeedPost,
  SportProgramme,
  SportProgrammeCategory,
} from '../../contract/sport.ts';
import { picture } from '../frame/addresses.ts';

/** The one programme that the community offers. */
export const programme: SportProgramme = {
  id: 1,
  name: 'ValeSport',
  price: 180_000,
  renewal_price: 180_000,
  period: 365,
  grace_period: 7,
  benefits: [
    { title: 'Free entry to every ValeSport run, ride and match' },
    { title: '10% off flights to sports events' },
    { title: '5 kg of extra baggage for your sports gear' },
  ],
  term_and_condition:
    '<ul><li>The membership is valid for twelve months from the day of payment.</li>' +
    '<li>It is personal, and can’t be given to somebody else.</li>' +
    '<li>It can be renewed until <b>7 days</b> after its last day.</li></ul>',
  image: picture('sport'),
};

/**
 * The ids are distinct, and differ from the programme's own id, 1, too. `readonly` holds at
 * compile time only, and importers share this one array.
 */
export const sports: readonly SportProgrammeCategory[] = [
  { id: 11, name: 'Running', image: picture('sport-running') },
  { id: 12, name: 'Cycling', image: picture('sport-cycling') },
  { id: 13, name: 'Badminton', image: picture('sport-badminton') },
  { id: 14, name: 'Futsal', image: picture('sport-futsal') },
  { id: 15, name: 'Swimming', image: picture('sport-swimming') },
];

/**
 * An event has its `thumbnail` directly on it, while a post nests it in `images.img`. The 10% in
 * the Bromo text repeats a benefit of the programme, so the two must agree.
 */
export const events: readonly SportEvent[] = [
  {
    name: 'Sunrise Run Jakarta',
    description:
      '<p>Five and ten kilometres along Sudirman before the city wakes up. We start at <b>05:30</b> at the Gelora Bung Karno, and end with breakfast.</p><p>Bring your membership card: the bib is free.</p>',
    thumbnail: '',
  },
  {
    name: 'Bromo Trail Weekend',
    description:
      '<p>Two days on the rim of the crater, for walkers and runners. Members fly to Surabaya with <b>10% off</b>.</p>',
    thumbnail: picture('her-journey'),
  },
  {
    name: 'Kuta Beach Games',
    description:
      '<p>Beach volleyball, frisbee and a swim at sunset. Teams of four; we find you one if you come alone.</p>',
    thumbnail: picture('beach'),
  },
];

/**
 * `images` is there even without a picture, but its `img` may be missing, so readers have to check
 * for that first. The 5 kg in the bicycle post repeats the programme's benefit.
 */
export const posts: readonly SportFeedPost[] = [
  {
    title: 'How to fly with your bicycle',
    description:
      '<p>Take the pedals off, turn the handlebars and let some air out of the tyres. A box of up to <b>150 cm</b> counts as sports gear.</p><p>Members take 5 kg more than others.</p>',
    images: { img: { thumbnail: picture('flexible-flight') } },
  },
  {
    title: 'Four legs, one finish line',
    description:
      '<p>Sinta and Bambang ran their first half marathon in Yogyakarta, eight months after their first run with the community.</p>',
    images: { img: { thumbnail: picture('two-travellers') } },
  },
  // Without a picture: screens that need one leave it out.
  { title: 'The futsal hall is closed on Monday', description: '<p>See you on Tuesday.</p>', images: {} },
];
