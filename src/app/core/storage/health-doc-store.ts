import { StorageKeys } from '../constants/storage-keys';
import { storedJson } from './stored';

/** The answer to the upload of the passengers' health documents. */
export interface HealthDocUpload {
  data: { docId: string; docs: string[] };
}

const covid = storedJson<boolean>(StorageKeys.ISCOVID19);
const upload = storedJson<HealthDocUpload>(StorageKeys.dataUploadFile);
const lastTrips = storedJson<string>(StorageKeys.last14DaysTripKey);

/** A trip's health documents, on their way from the passenger step to the payment. */
export const HealthDocStore = {
  /** Whether the travel dates call for health documents; undefined before a search has said so. */
  get isCovid(): boolean | undefined {
    return covid.get();
  },
  setCovid: (flag: boolean) => covid.set(flag, sessionStorage),
  deleteIsCovid: () => covid.remove(),

  get getDataFileUpload(): HealthDocUpload | undefined {
    return upload.get();
  },
  setDataFileUpload: (answer: HealthDocUpload) => upload.set(answer, sessionStorage),
  deleteDataFileUpload: () => upload.remove(),

  /** "LastTrip#1~Jakarta^2~Bandung": the number and the answer of each passenger. */
  get getLastDayTrip(): string | undefined {
    return lastTrips.get();
  },
  setLastDayTrip: (trips: string) => lastTrips.set(trips, sessionStorage),
  deleteLastDayTrip: () => lastTrips.remove(),

  deleteAll(): void {
    for (const value of [covid, upload, lastTrips]) value.remove();
  },
};
