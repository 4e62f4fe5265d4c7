/** The headings of the alert about a form that can't be sent. */
export const formAlert = { header: 'passengers.error', subHeader: 'page.book.label.error_form' };
