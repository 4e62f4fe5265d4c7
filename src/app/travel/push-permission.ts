import { inject } from '@angular/core';
import { StorageKeys } from '../core/constants/storage-keys';
import { storedText } from '../core/storage/stored';
import { WebPush } from '../platform/web-push';

const lastAnswer = storedText(StorageKeys.notificationState);

/** The permission for push messages, as the browser has it now. Empty if the traveller was never asked. */
export function injectPushPermission() {
  const push = inject(WebPush);
  return {
    get: () => lastAnswer.get() && (push.permission ?? lastAnswer.get()),
    note: (answer: NotificationPermission) => lastAnswer.set(answer),
  };
}
