/** Who helps travellers with their account. */
export const customerContact = 'customer.relations@skyvale.test';
