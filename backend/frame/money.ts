/** An amount as mails and pages show it: "IDR 1,250,000". */
export function rupiah(amount: number): string {
  return `IDR ${amount.toLocaleString('en-US')}`;
}
