/*
 * Binds three addresses to lazily loaded pages, giving `managePage` the handover that each page
 * reads when it is created.
 */
import type { Routes } from '@angular/router';
import { managePage } from '../../manage/manage.routes';
import { MEAL_CHOICE, MEAL_SEGMENT, MEAL_SEGMENTS } from '../meal-handovers';

/**
 * The three routes share this import, so the module is loaded once.
 */
const pages = () => import('./meal-pages');

/** The pages below "flight/manage/meals". */
export const mealPagesRoutes: Routes = [
  { path: '', title: 'meals', ...managePage(MEAL_SEGMENTS, async () => (await pages()).MealsComponent) },
  {
    path: 'mealspassenger',
    title: 'Meals',
    ...managePage(MEAL_SEGMENT, async () => (await pages()).MealPassengerComponent),
  },
  {
    path: 'mealspassenger/meallist',
    ...managePage(MEAL_CHOICE, async () => (await pages()).MealListComponent),
  },
];
