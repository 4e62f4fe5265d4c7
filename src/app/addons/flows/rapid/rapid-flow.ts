import type { AddOnFlow } from '../frame/add-on-flow';
import { chooseRapidForAll, RAPID_TEST_HANDOVER, rapidOffers, type RapidTestHandover } from './rapid-tests';

export const rapidFlow: AddOnFlow<RapidTestHandover> = {
  handover: RAPID_TEST_HANDOVER,
  keys(trip) {
    const [segmentDepart = [], segmentReturn = []] = trip.journeys.map(({ segments }) => segments);
    return {
      segmentDepart,
      segmentReturn,
      segmentDepartTemp: structuredClone(segmentDepart),
      segmentReturnTemp: structuredClone(segmentReturn),
      ssrRapids: rapidOffers(trip),
    };
  },
};

/** For travellers who haven't decided yet: everybody is ticked, but nothing is chosen without "save". */
export const proposedRapidFlow: AddOnFlow<RapidTestHandover> = { ...rapidFlow, proposes: chooseRapidForAll };
