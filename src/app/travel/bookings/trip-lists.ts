/** The pages with the upcoming and the past bookings of guests and of members. */
export const tripLists = {
  guest: { upcoming: '/public/mybookingcustomertab', past: '/public/mybookingcustomertab/past' },
  member: { upcoming: '/members/activity', past: '/members/activity/history' },
} as const;
