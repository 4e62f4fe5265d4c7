/**
 * The result codes of the account, sign-in and loyalty services, each with its name and the key of its text.
 * Not all are failures: 71600 is an account that was created.
 */
const outcomes = {
  21000: ['HOTEL_GENERATE_TOKEN_FAILED', 'err.token.hotel'],
  22000: ['LOYALTY_MEMBERSHIP_NOT_FOUND', 'err.loyalty.member.notFound'],
  22100: ['LOYALTY_MEMBERSHIP_EXIST', 'err.loyalty.member.exist'],
  22200: ['LOYALTY_MEMBERSHIP_RETRIEVE_FAILED', 'err.loyalty.member.retrieveFail'],
  41000: ['ACCOUNT_NOT_FOUND_IN_SYSTEM', 'err.account.notFoundSystem'],
  42000: ['UNKNOWN_SOURCE_PARAMETER', 'err.unknownSource'],
  51000: ['ACCOUNT_UPDATE_PROFILE_FAILED', 'err.account.update.failed'],
  51100: ['ACCOUNT_UPDATE_MASTER_FAILED_LOGIN', 'err.account.update.failedLogin'],
  51200: ['ACCOUNT_UPDATE_MASTER_FAILED_UPDATE_MID_SUCCESS', 'err.account.update.failedMid'],
  51300: ['ACCOUNT_UPDATE_PROFILE_FAILED_EXCEPTION', 'err.account.update.failedException'],
  70000: ['ACCOUNT_PROFILE_MEMBERSHIP_NOT_FOUND', 'err.account.notFound.system'],
  71000: ['ACCOUNT_PROFILE_MEMBERSHIP_NOT_FOUND_MONGODB', 'err.account.notFound.dbmongo'],
  71007: ['ACCOUNT_PROFILE_MEMBERSHIP_CREATED_FAILED_WITH_EXCEPTION', 'err.account.create.failedException'],
  71100: ['ACCOUNT_PROFILE_MEMBERSHIP_RETRIEVE_FAILED', 'err.account.retrieveFail'],
  71200: ['ACCOUNT_PROFILE_MEMBERSHIP_IN_ACTIVE', 'err.account.notActive'],
  71210: ['ACCOUNT_PROFILE_MEMBERSHIP_ALREADY_ACTIVE', 'err.account.alreadyActive'],
  71300: ['ACCOUNT_PROFILE_MEMBERSHIP_EXIST', 'err.account.exist'],
  71310: ['ACCOUNT_ACTIVATION_MISSING_PARAM', 'err.account.activation.missingParam'],
  71320: ['ACCOUNT_ACTIVATION_USER_NOT_FOUND', 'err.account.activation.userNotFound'],
  71330: ['ACCOUNT_ACTIVATION_ALREADY_ACTIVATED', 'err.account.activation.alreadyActivated'],
  71340: ['ACCOUNT_ACTIVATION_MASTER_FAILED_LOGIN', 'err.account.activation.master.loginFailed'],
  71341: ['ACCOUNT_ACTIVATION_MASTER_AGENT_CREATED_FAILED', 'err.account.activation.master.createFailed'],
  71343: ['ACCOUNT_ACTIVATION_UPDATE_STATUS_FAILED', 'err.account.activation.updateFailed'],
  71344: ['ACCOUNT_ACTIVATION_FAILED_WITH_EXCEPTION', 'err.account.activation.failedException'],
  71345: ['ACCOUNT_ACTIVATION_SUCCESS_ACTIVATE', 'err.account.activation.success'],
  71400: ['ACCOUNT_PROFILE_MEMBERSHIP_EXIST_NOT_IN_SYSTEM', 'err.account.existSystem'],
  71500: ['ACCOUNT_PROFILE_MEMBERSHIP_CREATED_FAILED_IN_SYSTEM', 'err.account.create.failed'],
  71600: ['ACCOUNT_PROFILE_MEMBERSHIP_SUCCESSFULLY_CREATED_IN_SYSTEM', 'err.account.create.system'],
  71700: [
    'ACCOUNT_PROFILE_MEMBERSHIP_SUCCESSFULLY_CREATED_IN_SYSTEM_EMAIL_NOT_SENT',
    'err.account.create.emailNotSent',
  ],
  71800: [
    'ACCOUNT_PROFILE_MEMBERSHIP_SUCCESSFULLY_CREATED_IN_SYSTEM_EMAIL_SENT',
    'err.account.create.emailSent',
  ],
  71810: ['ACCOUNT_EMAIL_CONFIRM_SENT', 'err.account.confirm.mailSent'],
  71811: ['ACCOUNT_REGISTER_LOYALTY_WRONG_PASSWORD', 'err.loyalty.wrongPassword'],
  71812: ['ACCOUNT_REGISTER_LOYALTY_PASSWORD_EMPTY', 'err.loyalty.emptyPassword'],
  71813: ['ACCOUNT_REGISTER_LOYALTY_STATUS_TERMINATED', 'err.loyalty.terminated'],
  71814: ['ACCOUNT_REGISTER_LOYALTY_GET_PROFILE_FAILED', 'err.loyalty.profileFailed'],
  71815: ['ACCOUNT_REGISTER_LOYALTY_FAILED_EMAIL_REGISTERED', 'err.loyalty.emailRegistered'],
  71820: ['ACCOUNT_EMAIL_CONFIRM_NOT_SENT', 'err.account.confirm.mailNotSent'],
  71821: ['ACCOUNT_EMAIL_CONFIRM_EXCEPTION', 'err.account.confirm.mailError'],
  71831: ['RESET_FAILED_ACCOUNT_NOT_FOUND_OR_NOT_ACTIVE', 'err.account.reset.failed'],
  71832: [
    'ACCOUNT_RESET_PASSWORD_ACTIVATION_NOT_FOUND_OR_NOT_ACTIVE',
    'err.account.reset.activation.notFound',
  ],
  71833: ['RESET_PASS_ACTIVATION_FAILED', 'err.account.reset.activation.failed'],
  71834: ['ACCOUNT_CHANGE_PASSWORD_NOT_FOUND', 'err.account.reset.changePass.notFound'],
  71835: ['ACCOUNT_CHANGE_PASSWORD_FAILED_PASSWORD_NOT_SAME', 'err.account.reset.changePass.notSame'],
  71836: ['ACCOUNT_CHANGE_PASSWORD_FAILED', 'err.account.reset.changePass.failed'],
  71900: ['ACCOUNT_WALLET_ACTIVATE_FAILED_EXCEPTION', 'err.account.wallet.activatedFailed'],
  71910: ['ACCOUNT_WALLET_ACTIVATE_ALREADY_ACTIVE', 'err.account.wallet.alreadyActivated'],
  71920: ['ACCOUNT_WALLET_ACTIVATE_SUCCESS', 'err.account.wallet.activatedSuccess'],
  72000: ['ACCOUNT_PROFILE_SYNC_PARAM_UNKNOWN', 'err.account.sync.failed'],
  72100: ['ACCOUNT_PROFILE_SYNC_ERROR_GENERAL', 'err.account.sync.error'],
  72200: ['ACCOUNT_PROFILE_SYNC_MASTER_FAILED_LOGIN', 'err.account.sync.masterFailed'],
  72300: ['ACCOUNT_PROFILE_SYNC_PERSON_NOT_FOUND', 'err.account.sync.notFound'],
  72310: ['ACCOUNT_PROFILE_SYNC_SUCCESS_OLD', 'err.account.sync.successOld'],
  72320: ['ACCOUNT_PROFILE_SYNC_SUCCESS_NEW', 'err.account.sync.successNew'],
  72340: ['ACCOUNT_PROFILE_SYNC_LUMORA_EXCEPTION', 'err.account.sync.failedLumora'],
  80000: ['BOOKING_GENERATE_TOKEN_FAILED', 'err.token.nav'],
  91000: ['AUTHENTICATION_INVALID_USERNAME_PASSOWORD', 'err.auth.invalidUserPass'],
  91200: ['AUTHENTICATION_FAILED_MISSING_CLIENT_ID', 'err.auth.missingId'],
  91300: ['AUTHENTICATION_CLIENT_ID_NOT_EXIST', 'err.auth.idNotExist'],
  92000: ['AUTHENTICATION_INVALID_EMAIL_IS_INACTIVE', 'err.account.notActivated'],
  93000: ['AUTHENTICATION_FAILED_MASTER_PASSWORD_INVALID', 'err.auth.invalidMasterPass'],
  94000: ['AUTHENTICATION_FAILED_FAIL_CREATE_AGENT', 'err.auth.createAgentFailed'],
  95000: ['AUTHENTICATION_FAILED_FAIL_UPDATE_DATA', 'err.auth.updateDataFailed'],
} as const;

/**
 * The table's keys are number literals to the compiler, so `ErrorCode[71200]` is accepted and a
 * number that the table lacks is refused. At run time they are strings like all object keys, which
 * is why the code below converts with `String` and casts.
 */
type Code = keyof typeof outcomes;

/**
 * One row of the table as an object. `ErrorCode` below makes a single instance for each code, and
 * `findErrorCode` returns that same instance, so outcomes can be compared with `===`. The class
 * itself isn't exported, only its type, so other modules get instances from the table. All three
 * fields are strings, since the code comes from an object key.
 */
class Outcome {
  constructor(
    /** The code's five digits. */
    readonly keyError: string,
    readonly value: string,
    /** The key of the text that tells the traveller. */
    readonly translateCode: string,
  ) {}

  /**
   * The same text as `keyError`. Because it is a string, `key === 71200` could never hold; to
   * compare with a code from an answer, use `matches`, which takes both forms.
   */
  get key(): string {
    return this.keyError;
  }

  /**
   * Despite its name, this gives the key of the text and not the code: for 71200 it is
   * "err.account.notActive", while `toString()` gives "71200". It is a getter, so it is read
   * without parentheses.
   */
  get toStringCode(): string {
    return this.translateCode;
  }

  /** Answers carry their code as a number or as text. */
  matches(code: unknown): boolean {
    // Both sides are compared as text, so 71200 and "71200" match. A missing code turns into
    // "undefined" or "null", which equals no code, so callers needn't check for it first. The text
    // must be exact: "071200" or a code with a space around it doesn't match.
    return String(code) === this.keyError;
  }

  /** In the log, an outcome reads as its code. */
  toString(): string {
    // Template literals and `String()` call this, so an outcome can itself be passed to `matches`
    // or `findErrorCode` and is treated as its code.
    return this.keyError;
  }
}

/**
 * Shares its name with the constant below, which TypeScript allows because types and values are
 * kept apart. As a type, `ErrorCode` is one outcome; as a value, it is the whole table.
 */
export type ErrorCode = Outcome;

/** The known outcomes by number: `ErrorCode[71200].matches(answer.accountCode)`. */
export const ErrorCode = Object.fromEntries(
  Object.entries(outcomes).map(([code, [name, textKey]]) => [code, new Outcome(code, name, textKey)]),
) as unknown as Readonly<Record<Code, Outcome>>;

/** The outcome that an answer names, if the table has it. */
export function findErrorCode(code: unknown): ErrorCode | undefined {
  // The check for an own property comes first because a plain index would also find what objects
  // inherit: "constructor" would return a function instead of an outcome. With it, 71200 and
  // "71200" both give the one instance for that code, and 99999, an empty string, null and
  // undefined all give undefined. That check is also what justifies the cast to `Code`, which the
  // compiler can't verify for an unknown value.
  return Object.hasOwn(ErrorCode, String(code)) ? ErrorCode[String(code) as unknown as Code] : undefined;
}
