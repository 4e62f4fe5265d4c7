/** The bags of the page state. Most hand-overs travel in `storage`. */
export type Bag = 'storage' | 'storageReschedule' | 'storageBooking' | 'storageRegister';

/**
 * One kind of hand-over between screens: its type, and how a reader tells that it is there. The file that owns
 * the interface exports it too, and everybody reads and writes the page state through it:
 *
 *     export const SCHEDULE_HANDOVER = new Handover<ScheduleHandover>(['requestBooking', 'scheduleBooking']);
 */
export class Handover<Keys extends object> {
  constructor(
    /** The keys that identify this hand-over. No page with another purpose leaves all of them. */
    private readonly needs: readonly (keyof Keys & string)[],
    readonly bag: Bag = 'storage',
  ) {}

  isIn(contents: object | null | undefined): contents is Keys {
    return !!contents && this.needs.every((key) => (contents as Partial<Keys>)[key] != null);
  }
}

/** Matches any contents of the bag. */
export const ANY_HANDOVER = new Handover<object>([]);
