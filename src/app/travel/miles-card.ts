/** Shown to a member whose TrailMiles card has the status "INACTIVEEMAIL". */
export const activationRequest =
  'Please Activate your TrailMiles Account. Check your email for activation link';
