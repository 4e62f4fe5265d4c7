/** The `info` of a navigation that changes the page under the More menu and leaves the menu open. */
export const underMenu = Symbol('under the More menu');
