import { inject } from '@angular/core';
import { StorageKeys } from '../core/constants/storage-keys';
import { storedText } from '../core/storage/stored';
import { WebPush } from '../platform/web-push';

const lastAnswer = storedText(StorageKeys.notificationState);

/** What the browser says to push messages; nothing until it was asked. Its settings may have changed the answer since. */
export function injectPushPermission() {
  const push = inject(WebPush);
  return {
    get: () => lastAnswer.get() && (push.permission ?? lastAnswer.get()),
    note: (answer: NotificationPermission) => lastAnswer.set(answer),
  };
}
