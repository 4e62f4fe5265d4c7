import { Pipe, type PipeTransform } from '@angular/core';

/**
 * Writes a text in capitals, or one that begins small, as a sentence: "Save", "Yes, I agree". CSS would need a
 * block for it. In Firefox, Enter does nothing once a screen reader has read a block inside an `ion-button`.
 */
@Pipe({ name: 'sentence' })
export class SentencePipe implements PipeTransform {
  transform(text: string): string {
    const words = text === text.toUpperCase() ? text.toLowerCase() : text;
    return words.charAt(0).toUpperCase() + words.slice(1);
  }
}
