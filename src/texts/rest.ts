// Every text but those of the first screens (start.json). A new area adds its two files here.
import englishErrors from './en-US/errors.json';
import indonesianErrors from './id-ID/errors.json';

export const english = { ...englishErrors };
export const indonesian = { ...indonesianErrors };
