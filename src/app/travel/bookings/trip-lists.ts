/** Where a guest and a member find their bookings: those to come, and those gone by. */
export const tripLists = {
  guest: { upcoming: '/public/mybookingcustomertab', past: '/public/mybookingcustomertab/past' },
  member: { upcoming: '/members/activity', past: '/members/activity/history' },
} as const;
