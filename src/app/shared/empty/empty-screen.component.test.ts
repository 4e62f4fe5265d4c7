/*
 * Renders the empty screen for a given kind and checks its phone link and the language of its
 * texts. The translations are set by hand, so the expected words don't depend on the app's text
 * files.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { PageTypeEnum } from '../../core/constants/enums';
import { EmptyScreenComponent } from './empty-screen.component';

function open(type: PageTypeEnum) {
  const fixture = TestBed.createComponent(EmptyScreenComponent);
  fixture.componentRef.setInput('type', type);
  fixture.componentRef.setInput('isEmpty', true);
  fixture.detectChanges();
  return { fixture, page: fixture.nativeElement as HTMLElement };
}

describe('EmptyScreenComponent', () => {
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTranslateService()],
    });
  });

  it('dials the number that it shows', () => {
    const translate = TestBed.inject(TranslateService);
    // This must come before `open`, since the screen reads its texts once, when it is first
    // rendered.
    translate.setTranslation('en-US', { 'page.contactus.label.question.phone': '0800' });
    translate.use('en-US');
    const link = open(PageTypeEnum.CHECK_PAYMENT).page.querySelector('a')!;
    expect([link.textContent, link.href]).toEqual(['0800', 'tel:0800']);
  });

  it('keeps the language it was opened in, and follows a change of its kind', () => {
    const translate = TestBed.inject(TranslateService);
    const line = 'template.empty.mealempty.label.line1';
    translate.setTranslation('en-US', { [line]: 'No meals' });
    translate.setTranslation('id-ID', { [line]: 'Tidak ada makanan' });
    translate.use('en-US');

    const { fixture, page } = open(PageTypeEnum.TRACKING);
    const heading = () => page.querySelector('h2')!.textContent;
    // This title is a sentence, not a key: without a translation, `instant` returns what it was
    // given.
    expect(heading()).toBe('Your book number not found for tracking');
    fixture.componentRef.setInput('type', PageTypeEnum.MEALS_EMPTY);
    // Renders the new kind while English is still in use. The texts are computed only when read,
    // so without this they would come out in Indonesian.
    fixture.detectChanges();
    translate.use('id-ID');
    fixture.detectChanges();
    expect(heading()).toBe('No meals');
  });
});
