import { StorageKeys } from '../../core/constants/storage-keys';
import { storedJson } from '../../core/storage/stored';

/** Somebody who tried to register anew. */
export const existingAccount = storedJson<{ Email: string }>(StorageKeys.registeruser);
