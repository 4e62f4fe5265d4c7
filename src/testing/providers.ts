import { provideIonicAngular } from '@ionic/angular/provide';

/** Part of every TestBed: Ionic as the app sets it up, without waiting for transitions. */
export default [provideIonicAngular({ mode: 'md', animated: false, useSetInputAPI: true })];
