/** The text of an element, without the template's line breaks. */
export const wordsOf = ({ textContent }: Element) => textContent.replace(/\s+/g, ' ').trim();
