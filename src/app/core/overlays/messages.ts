// Messages for failures that no screen can explain better. Always in English.
export const noConnection = 'The internet connection appears to be offline';
export const somethingBad = 'Something bad happened, please try again later';

/** Why a page or sheet of the app can't be fetched. */
export const notFetched = () => (navigator.onLine ? somethingBad : noConnection);
