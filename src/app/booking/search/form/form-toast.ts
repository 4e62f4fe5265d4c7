import type { ToastOptions } from '@ionic/angular';

/** What the search form says stays longer than other toasts: most of it asks the traveller to do something. */
export const formToast: ToastOptions = { duration: 5000 };
