/** A news item of a third party. Its texts must never be rendered as HTML. */
export interface NewsFeedItem {
  Desc?: string;
  ImageUrl?: string;
  LinkUrl?: string;
  /** As RSS writes it: "Mon, 01 Mar 2027 10:00:00 GMT". */
  PublishedDate?: string;
  Title?: string;
}

/** Returns the items of an RSS document, in its order. Throws if one has no enclosure. */
export function readFeed(xml: string): NewsFeedItem[] {
  const feed = new DOMParser().parseFromString(xml, 'application/xml');
  // Some browsers keep what they had read of a broken document.
  if (feed.querySelector('parsererror')) return [];
  return [...feed.querySelectorAll('channel>item')].map(itemOf);
}

function itemOf({ children }: Element): NewsFeedItem {
  const elements = new Map([...children].map((element) => [element.tagName, element]));
  /** Returns the text of an element. One with attributes counts as having none. */
  const text = (name: string) => {
    const element = elements.get(name);
    return element?.hasAttributes() ? undefined : element?.textContent;
  };
  const enclosure = elements.get('enclosure');
  if (!enclosure) throw new Error('A news item has no enclosure');
  return {
    // The outlet starts its summaries with a picture.
    Desc: text('description')?.split('/>').at(-1),
    ImageUrl: enclosure.getAttribute('url') ?? undefined,
    LinkUrl: text('link'),
    PublishedDate: text('pubDate'),
    Title: text('title'),
  };
}
