import type { Routes } from '@angular/router';
import { needsHandover } from '../../../../core/page-state/needs-handover';
import { withTexts } from '../../../../core/texts/with-texts';
import { flightListPath } from '../../manage/manage-pages';
import { MEAL_CHOICE, MEAL_SEGMENT, MEAL_SEGMENTS } from '../meal-handovers';

const pages = () => import('./meal-pages');

/** What stands below "flight/manage/meals". */
export const mealPagesRoutes: Routes = [
  {
    path: '',
    title: 'meals',
    canActivate: [needsHandover(MEAL_SEGMENTS, flightListPath)],
    loadComponent: withTexts(() => pages().then((file) => file.MealsComponent)),
  },
  {
    path: 'mealspassenger',
    title: 'Meals',
    canActivate: [needsHandover(MEAL_SEGMENT, flightListPath)],
    loadComponent: withTexts(() => pages().then((file) => file.MealPassengerComponent)),
  },
  {
    path: 'mealspassenger/meallist',
    canActivate: [needsHandover(MEAL_CHOICE, flightListPath)],
    loadComponent: withTexts(() => pages().then((file) => file.MealListComponent)),
  },
];
