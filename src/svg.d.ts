/**
 * Lets TypeScript accept the import of an SVG file as a string.
 */
declare module '*.svg' {
  const drawing: string;
  export default drawing;
}
