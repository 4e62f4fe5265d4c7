/** A link into the app, or the address in a push message. It is the `info` of the navigation that it causes. */
export class OutsideLink {
  constructor(
    /** What the link opens for a guest. */
    readonly address: string,
    /** The key in local storage by which the page knows that a link opened it. */
    readonly mark?: string,
  ) {}
}
