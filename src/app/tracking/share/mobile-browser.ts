/** Patterns in the user agents of phone browsers. Those of tablets match none of them. */
const markers = [
  '(android|bb\\d+|meego).+mobile',
  'mobile.+firefox',
  'iphone|ipod|phone|iemobile|windows ce',
  'blackberry|kindle|symbian|series[46]0|palm|maemo|bada/|fennec|netfront',
  'opera mini|opera mobi|midp|up\\.browser|wap',
];
const anywhere = new RegExp(markers.join('|'), 'i');

/** The first four characters in the user agents of older handsets: their maker or model. */
const makes = new Set(
  `acer alca asus audi benq bird doco eric haie htc- htc_ huaw kddi kyoc leno lg-k lg-u lge- lge/ mot- moto nec- noki
   oppo pana pant phil qtek sage sams sany sch- sec- sgh- shar sie- siem sony sph- tcl- tosh vivo voda zte-`.split(
    /\s+/,
  ),
);

export function isMobile({ userAgent, vendor }: Pick<Navigator, 'userAgent' | 'vendor'>): boolean {
  const text = userAgent || vendor;
  return anywhere.test(text) || makes.has(text.slice(0, 4).toLowerCase());
}
