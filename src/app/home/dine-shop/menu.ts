import tables from './menu.json';

/** A dish or a drink of the menu on board. */
export interface MenuItem {
  name: string;
  /** Rupiah as the printed menu has it, "30.000": never converted. */
  price: string;
  detail: string;
  /** The code of its pictures. */
  img: string;
}

/** In the order in which the categories are offered. */
export const menus = {
  food: tables.HotMealMenu,
  chdmeal: tables.ChildMealMenu,
  vegan: tables.VegetarianMenu,
  drink: tables.DrinkMenu,
  dessert: tables.DessertMenu,
  salad: tables.SaladMenu,
} satisfies Record<string, readonly MenuItem[]>;

export type Category = keyof typeof menus;

export const cardPicture = ({ img }: MenuItem) => `public/assets/imgs/meals/small/s-${img}.svg`;
export const detailPicture = ({ img }: MenuItem) => `public/assets/imgs/meals/${img}.svg`;
