import type { ToastOptions } from '@ionic/angular';

/** Toasts of the search form stay longer than others: most of them ask the traveller to do something. */
export const formToast: ToastOptions = { duration: 5000 };
