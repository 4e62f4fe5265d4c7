/** Colours that don't change with the light: the brand's own, and a few warm ones beside them. */
export const white = '#fff';
export const green = '#008638';
export const deepGreen = '#04522a';
export const paleGreen = '#5fb884';
export const jade = '#4fa584';
export const amber = '#f2b04e';
export const coral = '#e0674c';
export const cream = '#fbe6c6';
export const ink = '#14211a';
export const skin = '#c98563';
