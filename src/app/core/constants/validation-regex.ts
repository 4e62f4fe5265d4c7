/**
 * The patterns that forms share. As a field's rule, each lets an empty field pass: a field that must be
 * filled needs the required rule too.
 */
export const ValidationRegex = {
  /** 8 to 16 characters with a capital, a small letter, and a digit or symbol; no full stop at the start. */
  PASSWORD_REGEX: /(?=^.{8,16}$)((?=.*\d)|(?=.*\W+))(?![.\n])(?=.*[A-Z])(?=.*[a-z]).*$/,

  /** An http or ftp address. An https address doesn't match. */
  URL_REGEX:
    /^(http?|ftp):\/\/([a-zA-Z0-9.-]+(:[a-zA-Z0-9.&%$-]+)*@)*((25[0-5]|2[0-4][0-9]|1[0-9]{2}|[1-9][0-9]?)(\.(25[0-5]|2[0-4][0-9]|1[0-9]{2}|[1-9]?[0-9])){3}|([a-zA-Z0-9-]+\.)*[a-zA-Z0-9-]+\.(com|edu|gov|int|mil|net|org|biz|arpa|info|name|pro|aero|coop|museum|[a-zA-Z]{2}))(:[0-9]+)*(\/($|[a-zA-Z0-9.,?'\\+&%$#=~_-]+))*$/,

  /** Digits and full stops in any order, with a sign and an exponent if need be. */
  NUMBER_REGEX: /^-?[\d.]+(?:e-?\d+)?$/,

  EMAIL_REGEX:
    /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}])|(([a-zA-Z\-0-9]+\.)+[a-zA-Z]{2,}))$/,

  /** Finds one character that a passenger's name can't have when miles pay for the booking. */
  NO_ALPHA_SPACE_REGEX: /[^a-z ]/i,

  /** An Indonesian mobile number. */
  PHONE_NUMBER_REGEX: /^(\+62{1,2}8\d{6,11})$|^(62{0,1}8\d{6,11})$|^(08{0,1}8\d{6,11})$|^(8{0}8\d{6,11})$/,

  /** A phone number of any country, with or without its "+". */
  PHONE_NUMBER_INTER_REGEX: /(^\+[1-9]{1}[0-9]{8,13})$|^[0-9]{1}[0-9]{8,13}$/,

  ALPHA_SPACE_REGEX: /^[a-zA-Z ]*$/,
} as const;
