/** A seat from the side, in the style of the app's icon set, which has none. */
export const seatOutline = `<svg viewBox="0 0 512 512"><path fill="none" stroke="currentColor" stroke-width="32"
  stroke-linecap="round" stroke-linejoin="round" d="M104 96c-8-48 64-62 74-14l42 206h148c56 0 56 80 0 80H198c-26
  0-42-14-46-38zM212 216h124M272 368v88M184 456h176"/></svg>`;
