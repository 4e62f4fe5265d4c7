import type { DiningMenu } from 'contract/addons';
import {
  type AddOnItem,
  type AddOnPassenger,
  type AddOnSegment,
  oneOf,
} from '../../../travel/add-ons/add-on-segment';
import type { SeatPassenger, SeatSegment } from '../../../travel/seats/seat-segment';

type Category = DiningMenu['subCategories'][number];
export type Dish = Category['menuItems'][number];

/** The menu's categories with a chosen dish, each reduced to that dish. */
export type Tray = readonly Category[];

/** The courses of a full tray, by their names in the menu and in the app. */
export const courses = [
  { category: 'Refreshment', label: 'Refreshment' },
  { category: 'Main Course', label: 'Main Course' },
  { category: 'Sides', label: 'Side' },
];

const cardsPerSlide = 3;

/** Whether the passenger has a package. Dishes without a seat don't count. */
export function hasPackage({ dexSsrCodes }: AddOnPassenger, { unitDesignator }: SeatPassenger): boolean {
  return dexSsrCodes.length > 0 && !!unitDesignator;
}

/** Resets passengers without a seat to the dishes in the booking: a later seat must not bring others back. */
export function dropTraysWithoutSeat({ passenggers }: AddOnSegment, seats: SeatSegment): void {
  passenggers.forEach((passenger, index) => {
    if (!seats.passenggers[index]!.unitDesignator) passenger.dexSsrCodes = passenger.dexSsrCodesTemp;
  });
}

/** Restores a saved tray, without the dishes that have left the menu since. */
export function trayOf(menu: readonly Category[], saved: readonly AddOnItem[]): Tray {
  return saved.flatMap(({ ssrCode }) =>
    menu.flatMap((category) => {
      const dish = category.menuItems.find((one) => one.ssrCode === ssrCode);
      return dish ? [{ ...category, menuItems: [dish] }] : [];
    }),
  );
}

/** Adds a dish in place of any other of its category. The result is in the menu's order. */
export function withDish(menu: readonly Category[], tray: Tray, dish: Dish): Tray {
  return menu.flatMap((category) => {
    const chosen = category.menuItems.includes(dish) ? dish : dishOf(tray, category.name);
    return chosen ? [{ ...category, menuItems: [chosen] }] : [];
  });
}

export function dishOf(tray: Tray, category: string): Dish | undefined {
  return mealDexes(tray, category)[0];
}

/** The dishes cost nothing: the price is the package's. */
export function linesOf(tray: Tray): AddOnItem[] {
  return tray.map(({ menuItems }) => oneOf(menuItems[0]!.ssrCode, 0));
}

export function slidesOf(menu: readonly Category[], category: string): Dish[][] {
  const dishes = mealDexes(menu, category);
  return Array.from({ length: Math.ceil(dishes.length / cardsPerSlide) }, (_, slide) =>
    dishes.slice(slide * cardsPerSlide, (slide + 1) * cardsPerSlide),
  );
}

function mealDexes(menu: readonly Category[], category: string): Dish[] {
  return menu.find(({ name }) => name === category)?.menuItems ?? [];
}
