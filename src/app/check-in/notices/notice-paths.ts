/** The path of each notice, below its flow's `pages.notices`. */
export const noticePaths = {
  dangerousGoods: 'dangerous-goods',
  security: 'sicurity-information',
  terms: 'term-and-condition',
} as const;

export type NoticeName = keyof typeof noticePaths;
