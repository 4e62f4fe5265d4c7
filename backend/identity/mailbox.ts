export interface Mail {
  to: string;
  subject: string;
  text: string;
  /** The address that the mail asks its reader to open. */
  link: string;
}

/** Prints and keeps the mails that a real airline would send. */
export class Mailbox {
  readonly mails: Mail[] = [];
  readonly #print: (text: string) => void;

  constructor(print: (text: string) => void) {
    this.#print = print;
  }

  send(mail: Mail): void {
    this.mails.push(mail);
    this.#print(`  Mail to ${mail.to}: ${mail.subject}${mail.link && `\n    ${mail.link}`}`);
  }

  /** The newest mail to an address. */
  latest(to: string): Mail | undefined {
    return this.mails.findLast((mail) => mail.to === to);
  }
}
