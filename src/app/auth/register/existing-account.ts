import { StorageKeys } from '../../core/constants/storage-keys';
import { storedJson } from '../../core/storage/stored';

/** A traveller who tried to register again. Only earlier versions of the app have stored this. */
export const existingAccount = storedJson<{ Email: string }>(StorageKeys.registeruser);
