/* The logos of the channels that the airline's list doesn't name. */

export const bcaLogo = '/pictures/bca.svg';
export const bankLogo = (name: string) => `public/assets/imgs/logo/bank/img-${name}.svg`;
export const walletLogo = (name: string) => `public/assets/imgs/logo/wallet/img-${name}.svg`;
