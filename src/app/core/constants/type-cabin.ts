/** The cabin classes: the code that requests and bookings carry, and the name that travellers see. */
export const TypeCabin = {
  NR: 'Regular Economy',
  CE: 'Crestline',
  PE: 'Comfortia Class',
} as const;
export type TypeCabin = (typeof TypeCabin)[CabinCode];
export type CabinCode = keyof typeof TypeCabin;

const codes = Object.keys(TypeCabin) as CabinCode[];

/** "Regular Economy" → "NR" */
export function getTypeCabin(name: string): CabinCode | undefined {
  return codes.find((code) => TypeCabin[code] === name);
}

/** "NR" → "Regular Economy" */
export function getTypeCabinEnum(code: string): TypeCabin | undefined {
  return codes.includes(code as CabinCode) ? TypeCabin[code as CabinCode] : undefined;
}
