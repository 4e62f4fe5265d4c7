export interface PassengerName {
  firstName: string;
  lastName: string;
}

export function fullName({ firstName, lastName }: PassengerName): string {
  return `${firstName} ${lastName}`;
}

/** Capitals, and spaces around the name, make no difference. */
export function isNamed(passenger: PassengerName, name: string): boolean {
  return fullName(passenger).trim().toLowerCase() === name.trim().toLowerCase();
}
