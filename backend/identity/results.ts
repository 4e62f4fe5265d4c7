/** Outcomes of the account services. The app holds a text for each of these codes. */
export const result = {
  partnerMemberNotFound: '22000',
  partnerMemberExists: '22100',
  unknownSource: '42000',
  accountNotFound: '70000',
  accountInactive: '71200',
  alreadyActive: '71210',
  accountExists: '71300',
  activationUnknownUser: '71320',
  activationAlreadyDone: '71330',
  activationFailed: '71344',
  activated: '71345',
  created: '71600',
  /** One code for two results: an activation mail was sent, or a partner programme's password was wrong. */
  activationMailSent: '71811',
  partnerPasswordWrong: '71811',
  partnerEmailRegistered: '71815',

  resetNoActiveAccount: '71831',
  resetRefused: '71833',
  oldPasswordWrong: '71835',
  changeRefused: '71836',
  syncFailed: '72100',
  partnerMemberInactive: '72180',
  wrongUserOrPassword: '91000',
  signInInactive: '92000',
} as const;

export type Result = (typeof result)[keyof typeof result];
