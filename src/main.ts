/*
 * Starts the app with its root component, and logs a failed start to the console.
 */
import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app/shell/app.component';
import { shellProviders } from './app/shell/providers';

bootstrapApplication(AppComponent, { providers: shellProviders }).catch((error) => console.error(error));
