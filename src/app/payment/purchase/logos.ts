/* Where the asset store keeps the logos of the channels that the airline's list doesn't name. */

export const bankLogo = (name: string) => `public/assets/imgs/logo/bank/img-${name}.svg`;
export const walletLogo = (name: string) => `public/assets/imgs/logo/wallet/img-${name}.svg`;
export const cardLogo = (name: string) => `public/assets/imgs/logo/card/${name}.svg`;
