import type { AvailabilityResponse } from 'contract/availability';
import type { Sent } from 'contract/sent';

/** The flights of a search, also of a day without any. */
export function wholeAvailability(answer: Sent<AvailabilityResponse>): AvailabilityResponse {
  return {
    schedules: answer.schedules.map((schedule) => ({
      ...schedule,
      info: {
        ...schedule.info,
        flightInfo: schedule.info.flightInfo.map((info) => ({ ...info, connecting: info.connecting ?? [] })),
      },
      journeys: schedule.journeys ?? [],
    })),
  };
}
